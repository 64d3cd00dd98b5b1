package Phone;

import com.sun.net.httpserver.HttpExchange;
import com.sun.net.httpserver.HttpServer;
import java.io.IOException;
import java.net.InetAddress;
import java.net.InetSocketAddress;
import java.nio.charset.StandardCharsets;

/** Tells the game the time, at the address that its build settings have for the second time server. */
public final class TimeServer {
    private static final int PORT = 9990;

    private TimeServer() {}

    public static void start() {
        try {
            HttpServer server = HttpServer.create(new InetSocketAddress(InetAddress.getLoopbackAddress(), PORT), 0);
            server.createContext("/", TimeServer::answer);
            server.start();
        } catch (IOException error) {
            // Another game on this desktop has started it already.
        }
    }

    private static void answer(HttpExchange exchange) throws IOException {
        try (exchange) {
            String time = "{\"servertimestamp\": " + System.currentTimeMillis() + "}";
            byte[] body = time.getBytes(StandardCharsets.UTF_8);
            exchange.sendResponseHeaders(200, body.length);
            exchange.getResponseBody().write(body);
        }
    }
}
