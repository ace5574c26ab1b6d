package in.vontra.app;

import com.facebook.react.modules.network.OkHttpClientProvider;
import java.io.IOException;
import okhttp3.Interceptor;
import okhttp3.MediaType;
import okhttp3.Request;
import okhttp3.RequestBody;
import okhttp3.Response;
import okio.BufferedSink;

/**
 * Android's HTTP client silently sends a request again when its connection breaks before the answer. That would be a
 * second order or a second tax return, so whatever has a body is declared to be good for one sending only. Requests
 * without a body are still repeated.
 */
final class SentOnce extends RequestBody {
  private final RequestBody body;

  private SentOnce(RequestBody body) {
    this.body = body;
  }

  /**
   * For every request of the app's scripts; before the first of them. A builder that is given the context would keep
   * answers on the phone, unsealed, and hand one user's papers to the next, whose addresses are the same.
   */
  static void install() {
    OkHttpClientProvider.setOkHttpClientFactory(
        () -> OkHttpClientProvider.createClientBuilder().addInterceptor(SentOnce::send).build());
  }

  private static Response send(Interceptor.Chain chain) throws IOException {
    Request request = chain.request();
    RequestBody body = request.body();
    if (body == null) return chain.proceed(request);
    return chain.proceed(request.newBuilder().method(request.method(), new SentOnce(body)).build());
  }

  @Override
  public MediaType contentType() {
    return body.contentType();
  }

  @Override
  public long contentLength() throws IOException {
    return body.contentLength();
  }

  @Override
  public boolean isOneShot() {
    return true;
  }

  @Override
  public void writeTo(BufferedSink sink) throws IOException {
    body.writeTo(sink);
  }
}
