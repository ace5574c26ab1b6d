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
 * When a connection breaks before the response, Android's HTTP client silently sends the request again. That could
 * place a second order or file a second tax return, so requests with a body are marked as not repeatable. Requests
 * without a body are still repeated.
 */
final class SentOnce extends RequestBody {
  private final RequestBody body;

  private SentOnce(RequestBody body) {
    this.body = body;
  }

  /**
   * Covers every request of the app's scripts; call it before the first one. Don't pass the context to the builder: it
   * would cache responses on the phone, unencrypted, and the next user's requests to the same addresses would get them.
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
