/*
 * Checks HTTP calls against a function that plays the server, against files and against real
 * sockets on this machine. A test sets World.Http before it starts a call and then steps frames,
 * in which the reply is handed over to the call. Wait does this repeatedly where a socket needs
 * real time. What went wrong is read from the call's Error, which is empty on success.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quarnel.Tests;

public sealed class HttpTests : WorldTest
{
    static HttpReply Reply(int status, string text, params (string, string)[] headers) =>
        new(status, Encoding.UTF8.GetBytes(text), headers.ToDictionary(h => h.Item1, h => h.Item2)) { Reason = status == 200 ? "OK" : "Not Found" };

    [Fact]
    public void A_functions_reply_is_there_at_the_next_frames_start()
    {
        HttpRequest? asked = null;
        // The text begins with a byte order mark, which must be gone from call.Text. "Set-Cookie"
        // is later read as "SET-COOKIE", so header names are found whatever their case.
        World.Http = new FunctionTransport(request => { asked = request; return Reply(200, "\uFEFFhello", ("Set-Cookie", "a=1")); });
        var call = HttpCall.Post("http://realm/x", [1, 2], new Dictionary<string, string> { ["COOKIE"] = "b=2" });
        Assert.False(call.Done);
        var seenInFrame = false;
        // Framed notes Done from within the component's frame, so the reply has to be handed over
        // before components run.
        new Node("N").Add<Puppet>().Framed = _ => seenInFrame = call.Done;
        Step();
        Assert.True(seenInFrame);
        Assert.Equal(("", "hello", "a=1", "HTTP/1.1 200 OK"), (call.Error, call.Text, call.Headers["SET-COOKIE"], call.Headers["STATUS"]));
        Assert.Equal(("POST", "b=2", 2), (asked!.Method, asked.Headers["COOKIE"], asked.Body.Length));
    }

    [Fact]
    public void What_fails_has_an_error_text()
    {
        // A 404 is still a reply: it has text, headers and a status line besides its error. An
        // exception leaves its message as the error and no headers at all.
        World.Http = new FunctionTransport(request => request.Address.EndsWith("404") ? Reply(404, "page") : throw new IOException("No way there."));
        var (missing, broken) = (HttpCall.Get("http://realm/404"), HttpCall.Get("http://realm/x"));
        var lost = HttpCall.Get("file:///no/such/file");
        Step();
        Assert.Equal(("404 Not Found", "page", "HTTP/1.1 404 Not Found"), (missing.Error, missing.Text, missing.Headers["STATUS"]));
        Assert.Equal(("No way there.", 0), (broken.Error, broken.Headers.Count));
        Assert.NotEqual("", lost.Error);
    }

    [Fact]
    public void Files_open_by_their_address_blanks_included()
    {
        // The folder's own name holds blanks too, so the whole path has to be decoded, not only
        // the name of the file. The address in the package has no scheme.
        var folder = Directory.CreateTempSubdirectory("quarnel blank ").FullName;
        File.WriteAllText(Path.Combine(folder, "a b.txt"), "on disk");
        World.Package.WriteText("bundles/a b.txt", "packed");
        var onDisk = HttpCall.Get("file://" + Path.Combine(folder, "a b.txt").Replace(" ", "%20"));
        var packed = HttpCall.Get(Path.Combine(App.PackageFolder, "bundles/a%20b.txt"));
        Step();
        Assert.Equal(("on disk", "packed", ""), (onDisk.Text, packed.Text, onDisk.Error));
    }

    [Fact]
    public void Real_sockets_carry_headers_and_bodies_and_can_be_given_up()
    {
        // Port 0 lets the system pick a free one; the endpoint's text, address and port, then
        // serves as the host in the address.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var address = $"http://{listener.LocalEndpoint}/path?q=1";
        World.Http = new SocketTransport();
        var call = HttpCall.Post(address, "body"u8.ToArray(), new Dictionary<string, string> { ["COOKIE"] = "a=1" });
        using (var client = listener.AcceptTcpClient())
        {
            var stream = client.GetStream();
            // The client keeps the connection open for its reply, so reading stops at the known
            // last word and does not wait for the stream's end.
            var request = "";
            while (!request.EndsWith("body")) request += (char)stream.ReadByte();
            Assert.StartsWith("POST /path?q=1 HTTP/1.1", request);
            Assert.Contains("cookie: a=1", request.ToLowerInvariant());
            stream.Write("HTTP/1.1 201 Created\r\nContent-Length: 2\r\nSet-Cookie: s=1; Path=/\r\nConnection: close\r\n\r\nok"u8);
        }
        Wait(call);
        Assert.Equal(("", "ok", "s=1; Path=/", "HTTP/1.1 201 Created"), (call.Error, call.Text, call.Headers["SET-COOKIE"], call.Headers["STATUS"]));

        var silent = HttpCall.Get(address);
        using var unanswered = listener.AcceptTcpClient();
        // Giving up completes the call at once, without a Step, and leaves an error text.
        silent.Dispose();
        Assert.True(silent.Done);
        Assert.NotEqual("", silent.Error);
    }

    [Fact]
    public void A_reply_without_an_end_is_given_up()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        World.Http = new SocketTransport();
        var call = HttpCall.Get($"http://{listener.LocalEndpoint}/status");
        using var client = listener.AcceptTcpClient();
        var stream = client.GetStream();
        // Without a Content-Length the body lasts until the connection closes, and this one does
        // not close. The client has to cut it off, which makes a later Write throw here; the limit
        // of 64 MB keeps the loop finite.
        stream.Write("HTTP/1.1 200 OK\r\nConnection: close\r\n\r\n"u8);
        Assert.Throws<IOException>(() =>
        {
            for (var megabytes = 0; megabytes < 64; megabytes++) stream.Write(new byte[1 << 20]);
        });
        Wait(call);
        Assert.Equal("The reply is longer than 1 MB.", call.Error);
    }

    void Wait(HttpCall call)
    {
        // Sleeping gives the socket real time, and Step lets the call take over what has come.
        // After 1000 rounds it simply returns, and the caller's own check fails.
        for (var i = 0; i < 1000 && !call.Done; i++)
        {
            Thread.Sleep(5);
            Step();
        }
    }
}
