using System.Text;
using System.Xml.Linq;

namespace Quarnel.Engine;

/// <summary>One user's connection to a chat server. All events come on the main thread.</summary>
public sealed partial class XmppClient
{
    enum State { Closed, Opening, Greeting, SignedIn, Bound }

    State m_state;
    int m_lastId;

    public string UserName { get; set; } = "";
    public string Domain { get; set; } = "";
    public string Password { get; set; } = "";
    public int Port { get; set; } = Xmpp.USUAL_PORT;

    /// <summary>What others see of the user.</summary>
    public string Status { get; set; } = "";
    public string Show { get; set; } = "";

    /// <summary>After so many seconds of silence the server is asked whether it is still there; after as many more the line is given up.</summary>
    public int KeepAliveInterval { get; set; } = 60;

    public event Action<XmppMessage>? OnMessage;

    /// <summary>The server knows the user.</summary>
    public event Action? OnLogin;

    /// <summary>Messages may be sent, and rooms entered.</summary>
    public event Action? OnBind;

    /// <summary>A connection that stood is over, also by <see cref="Close"/>. Where an error is the reason, that follows.</summary>
    public event Action? OnClose;

    public event Action? OnStreamError, OnAuthError;

    /// <summary>The server can't be reached, or not safely.</summary>
    public event Action<string>? OnError;

    /// <summary>All that travels, but for the password.</summary>
    public event Action<string>? OnReadXml, OnWriteXml;

    /// <summary>Begins anew if a connection stands.</summary>
    public void Open()
    {
        Close();
        m_state = State.Opening;
        m_isSecure = m_isAsked = false;
        m_reader.Restart();
        HearSign();
        World.Current.Frame.On(Phase.HandOver, Watch);
        m_line = World.Current.Lines.Open(Domain, Port, this);
    }

    public void Close()
    {
        if (m_state >= State.SignedIn) Write("</stream:stream>");
        End();
    }

    public void Send(XmppMessage message) => Send(message.ToStanza());

    /// <summary>Has the server do something whose answer nobody waits for.</summary>
    public void Ask(XElement what, string to = "")
    {
        var question = new XElement(Xmpp.CLIENT + "iq", new XAttribute("type", "set"), new XAttribute("id", $"{++m_lastId}"), what);
        if (to != "") question.Add(new XAttribute("to", to));
        Send(question);
    }

    public void Send(XElement stanza) => Write(Xmpp.Write(stanza));

    void Handle(XElement stanza)
    {
        var name = stanza.Name;
        if (name == Xmpp.STREAM + "features") Choose(stanza);
        else if (name == Xmpp.STREAM + "error") Fail(OnStreamError);
        else if (name == Xmpp.TLS + "proceed") Encrypt();
        else if (name == Xmpp.SASL + "success") LogIn();
        else if (name == Xmpp.SASL + "failure") Fail(OnAuthError);
        else if (name == Xmpp.CLIENT + "iq") Answer(stanza);
        else if (name == Xmpp.CLIENT + "message" && m_state == State.Bound) OnMessage?.Invoke(XmppMessage.Read(stanza));
    }

    /// <summary>The password leaves this machine only under verified TLS.</summary>
    void Choose(XElement features)
    {
        if (m_state == State.SignedIn) Ask(new(Xmpp.BIND + "bind"));
        else if (m_line!.IsLocal || m_isSecure) SignIn();
        else if (features.Element(Xmpp.TLS + "starttls") is not null) Send(new XElement(Xmpp.TLS + "starttls"));
        else
        {
            End();
            OnError?.Invoke($"{Domain} offers no safe way to sign in.");
        }
    }

    void SignIn()
    {
        var proof = Convert.ToBase64String(Encoding.UTF8.GetBytes($"\0{UserName}\0{Password}"));
        var question = new XElement(Xmpp.SASL + "auth", new XAttribute("mechanism", "PLAIN"));
        OnWriteXml?.Invoke(question.ToString());
        question.Value = proof;
        m_line!.Send(Xmpp.ToBytes(Xmpp.Write(question)));
    }

    void LogIn()
    {
        m_state = State.SignedIn;
        BeginStream();
        OnLogin?.Invoke();
    }

    void Answer(XElement stanza)
    {
        var type = (string?)stanza.Attribute("type");
        if (type == "result" && stanza.Element(Xmpp.BIND + "bind") is not null) Bind();
        else if (type == "error" && m_state == State.SignedIn) Fail(OnStreamError);
        else if (type is "get" or "set") Reply(stanza);
    }

    void Bind()
    {
        if (m_state != State.SignedIn) return;
        m_state = State.Bound;
        Send(new XElement(Xmpp.CLIENT + "presence", new XElement(Xmpp.CLIENT + "show", Show), new XElement(Xmpp.CLIENT + "status", Status)));
        OnBind?.Invoke();
    }

    /// <summary>Whoever asks has to get an answer, even if it is only that nobody here knows one.</summary>
    void Reply(XElement question)
    {
        var isPing = question.Element(Xmpp.PING + "ping") is not null;
        var id = (string?)question.Attribute("id") ?? "";
        var reply = new XElement(Xmpp.CLIENT + "iq", new XAttribute("type", isPing ? "result" : "error"), new XAttribute("id", id));
        if ((string?)question.Attribute("from") is { } from) reply.Add(new XAttribute("to", from));
        var refusal = new XElement(Xmpp.STANZAS + "service-unavailable");
        if (!isPing) reply.Add(new XElement(Xmpp.CLIENT + "error", new XAttribute("type", "cancel"), refusal));
        Send(reply);
    }
}
