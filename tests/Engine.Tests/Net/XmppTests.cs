/*
 * Checks the XMPP client's login and its watch over a silent server, a socket line's refusal of a
 * bad certificate, and the cutting of a byte stream into stanzas. The test class is itself the
 * line transport: the constructor puts it into World.Lines, so opening m_client creates a
 * ScriptedLine and keeps it in m_line. Through it a test plays the server with Hear and reads the
 * client's words from Sent. Begin goes through the common start, and m_isLocal has to be set
 * before it.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Xml.Linq;

namespace Quarnel.Tests;

public sealed class XmppTests : WorldTest, ILineTransport
{
    /// <summary>
    /// The stream element stays open, because it lasts as long as the session and the stanzas
    /// follow inside it. {0} takes what the server offers.
    /// </summary>
    const string FEATURES = "<stream:stream xmlns='jabber:client' xmlns:stream='http://etherx.jabber.org/streams'><stream:features>{0}</stream:features>";
    const string PLAIN = "<mechanisms xmlns='urn:ietf:params:xml:ns:xmpp-sasl'><mechanism>PLAIN</mechanism></mechanisms>";
    const string TLS = "<starttls xmlns='urn:ietf:params:xml:ns:xmpp-tls'/>", PROCEED = "<proceed xmlns='urn:ietf:params:xml:ns:xmpp-tls'/>";

    /// <summary>A line whose other end the test plays.</summary>
    sealed class ScriptedLine(ILineListener listener, bool isLocal) : ILine
    {
        /// <summary>
        /// Collects all that is sent and is not cleared, so a check that something is missing
        /// covers the session up to then.
        /// </summary>
        public readonly StringBuilder Sent = new();
        public string? SecuredFor;
        public bool IsClosed;

        public bool IsLocal => isLocal;
        public void Send(byte[] bytes) => Sent.Append(Encoding.UTF8.GetString(bytes));
        /// <summary>
        /// Only notes the name. The seal counts as finished when the test calls FinishSecuring,
        /// which leaves room to play something in between.
        /// </summary>
        public void Secure(string server) => SecuredFor = server;
        public void Dispose() => IsClosed = true;
        public void Hear(string xml) => listener.Received(this, Encoding.UTF8.GetBytes(xml));
        public void Open() => listener.Opened(this);
        public void FinishSecuring() => listener.Secured(this);
    }

    readonly XmppClient m_client = new() { UserName = "anna", Password = "secret", Domain = "talk.example" };
    readonly List<string> m_errors = [];
    ScriptedLine m_line = null!;
    bool m_isLocal;

    public XmppTests()
    {
        World.Lines = this;
        m_client.OnError += m_errors.Add;
    }

    ILine ILineTransport.Open(string server, int port, ILineListener listener) => m_line = new(listener, m_isLocal);

    [Fact]
    public void The_password_travels_only_sealed_and_nothing_from_before_the_seal_counts()
    {
        var told = new StringBuilder();
        m_client.OnWriteXml += xml => told.Append(xml);
        Begin(TLS + PLAIN);
        Assert.Contains("<starttls", m_line.Sent.ToString());
        // The features behind PROCEED arrive in the same piece and still in the clear, so the
        // client must drop them and not log in on their word.
        m_line.Hear(PROCEED + string.Format(FEATURES, PLAIN));
        Assert.Equal("talk.example", m_line.SecuredFor);
        Assert.DoesNotContain("<auth", m_line.Sent.ToString());

        m_line.FinishSecuring();
        m_line.Hear(string.Format(FEATURES, PLAIN));
        // PLAIN sends an empty identity, the user name and the password, parted by zero bytes, as
        // Base64. It has to be on the line but not in what OnWriteXml tells.
        var proof = Convert.ToBase64String("\0anna\0secret"u8);
        Assert.Contains(proof, m_line.Sent.ToString());
        Assert.DoesNotContain(proof, told.ToString());
    }

    [Fact]
    public void A_far_server_without_a_seal_hears_no_password()
    {
        // The line is not local and the server offers no TLS, so the client closes it with one
        // error instead of logging in.
        Begin(PLAIN);
        Assert.DoesNotContain("<auth", m_line.Sent.ToString());
        Assert.True(m_line.IsClosed);
        Assert.Contains("no safe way", Assert.Single(m_errors));
    }

    [Fact]
    public void A_silent_server_is_asked_once_and_then_given_up()
    {
        var isOver = false;
        m_client.OnClose += () => isOver = true;
        // On a local line the client logs in without TLS, which spares this test the sealing.
        m_isLocal = true;
        Begin(PLAIN);
        m_line.Hear("<success xmlns='urn:ietf:params:xml:ns:xmpp-sasl'/>");
        m_line.Hear(string.Format(FEATURES, "<bind xmlns='urn:ietf:params:xml:ns:xmpp-bind'/>"));
        // The id has to be that of the client's own bind request, or the answer would belong to
        // nothing.
        m_line.Hear("<iq type='result' id='1'><bind xmlns='urn:ietf:params:xml:ns:xmpp-bind'><jid>anna@talk.example/1</jid></bind></iq>");
        // 61 s of silence bring the ping. Even a single blank then counts as a sign of life, so 59
        // s more are no reason to leave. Of the last two steps the first asks again and the
        // second, still without an answer, gives up.
        Step(delta: 61);
        Assert.Contains("urn:xmpp:ping", m_line.Sent.ToString());
        m_line.Hear(" ");
        Step(delta: 59);
        Assert.False(isOver);
        Step(2, delta: 61);
        Assert.True(isOver && m_line.IsClosed);
    }

    [Fact]
    public async Task A_server_that_can_not_prove_its_name_is_left()
    {
        using var certificate = SelfSigned();
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        var answer = Task.Run(async () =>
        {
            using var line = await listener.AcceptTcpClientAsync();
            // Any piece makes Ears ask for the seal, so this one byte starts the client's side of
            // the handshake.
            await line.GetStream().WriteAsync("x"u8.ToArray());
            using var sealedLine = new System.Net.Security.SslStream(line.GetStream());
            await Assert.ThrowsAnyAsync<Exception>(async () =>
            {
                // The server's side may finish the handshake before it learns that the client has
                // refused. Then the read returns 0, which is turned into an exception, so both
                // courses end the same way.
                await sealedLine.AuthenticateAsServerAsync(certificate);
                if (await sealedLine.ReadAsync(new byte[1]) == 0) throw new IOException("The client has left.");
            });
        }, TestContext.Current.CancellationToken);
        var ears = new Ears();
        using var open = new SocketLines().Open("127.0.0.1", ((IPEndPoint)listener.LocalEndpoint).Port, ears);
        // Closed is heard while stepping; the sleep gives the sockets real time, and the number of
        // rounds bounds the wait.
        for (var i = 0; i < 1000 && ears.Error is null; i++)
        {
            Step();
            Thread.Sleep(5);
        }
        Assert.NotEqual("", ears.Error);
        Assert.False(ears.IsSecured);
        // Brings up a failure from the server's side, which would otherwise stay hidden in its
        // task.
        await answer;
    }

    [Fact]
    public void Stanzas_come_in_any_pieces_and_one_that_is_too_long_is_passed_over()
    {
        // Holds what a simple cutter trips over: a ">" inside an attribute, characters of several
        // bytes, an entity, and a body of 70,000 characters. The long message is dropped, yet the
        // presence after it must still be found.
        var bytes = Encoding.UTF8.GetBytes($"<?xml version='1.0'?><stream:stream a='>'> <message><body>Grüße 👋 &lt;</body></message>"
            + $"<message><body>{new string('x', 70_000)}</body></message><presence/></stream:stream>");
        foreach (var length in new[] { 1, 7, bytes.Length })
        {
            var reader = new StanzaReader();
            // Pieces of one byte cut through the middle of "ü" and the emoji, so bytes must be
            // gathered before they are decoded.
            for (var i = 0; i < bytes.Length; i += length) reader.Add(bytes.AsSpan(i, Math.Min(length, bytes.Length - i)));
            var found = new List<XElement>();
            while (reader.TryNext(out var stanza)) found.Add(stanza);
            // The opening stream tag counts as a stanza of its own, although its end comes last.
            Assert.Equal(["stream", "message", "presence"], found.Select(stanza => stanza.Name.LocalName));
            Assert.Equal("Grüße 👋 <", found[1].Value);
            Assert.True(reader.HasEnded);
        }
    }

    /// <summary>
    /// A document type, an unknown entity and a wrong closing tag: each is refused by Add itself,
    /// before anyone asks for a stanza.
    /// </summary>
    [Theory]
    [InlineData("<!DOCTYPE x [<!ENTITY a 'b'>]><a>")]
    [InlineData("<a><b>&unknown;</b>")]
    [InlineData("<a><b></c>")]
    public void What_is_no_xmpp_is_refused(string text) =>
        Assert.Throws<InvalidDataException>(() => new StanzaReader().Add(Encoding.UTF8.GetBytes(text)));

    sealed class Ears : ILineListener
    {
        public string? Error;
        public bool IsSecured;

        public void Opened(ILine line) { }
        public void Secured(ILine line) => IsSecured = true;
        public void Received(ILine line, byte[] piece) => line.Secure("talk.example");
        public void Closed(ILine line, string error) => Error = error;
    }

    void Begin(string features)
    {
        // Opening the client creates m_line, so this has to come before the two calls on it.
        m_client.Open();
        m_line.Open();
        m_line.Hear(string.Format(FEATURES, features));
    }

    static System.Security.Cryptography.X509Certificates.X509Certificate2 SelfSigned()
    {
        using var key = System.Security.Cryptography.RSA.Create(2048);
        var request = new System.Security.Cryptography.X509Certificates.CertificateRequest("CN=talk.example", key,
            System.Security.Cryptography.HashAlgorithmName.SHA256, System.Security.Cryptography.RSASignaturePadding.Pkcs1);
        // Valid from a day ago until tomorrow, so the dates give no reason to refuse it; being
        // self-signed does.
        return request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
    }
}
