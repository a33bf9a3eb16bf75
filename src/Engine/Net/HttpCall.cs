using System.Collections.Immutable;
using System.Text;

namespace Quarnel.Engine;

/// <summary>One exchange with a server, or a file read by its address. It begins at once and is over at the start of some later frame.</summary>
public class HttpCall : IUpload, IDisposable
{
    /// <summary>Of a reply to what is posted.</summary>
    public const int MOST_BYTES = 16 << 20;

    /// <summary>What is got are short texts.</summary>
    const int LONGEST_TEXT = 1 << 20;

    static readonly ImmutableDictionary<string, string> NO_HEADERS = ImmutableDictionary<string, string>.Empty;

    readonly CancellationTokenSource m_stop = new();
    readonly Task<HttpReply> m_exchange;
    readonly IHttpKeeper? m_keeper;
    volatile float m_progress;

    /// <param name="keeper">May know the answer already, and has to approve a new one.</param>
    private protected HttpCall(HttpRequest request, IHttpKeeper? keeper = null)
    {
        Address = request.Address;
        m_keeper = keeper;
        m_exchange = Exchange(request, World.Current);
        World.State<HttpCalls>().Add(this);
    }

    public string Address { get; }
    public bool Done { get; private set; }

    /// <summary>Not empty exactly when the exchange failed, by a status of 400 or more too.</summary>
    public string Error { get; private set; } = "";
    public float Progress => m_progress;

    /// <summary>Names in capitals, the first line of the reply under "STATUS". Empty when no server answered.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; private set; } = NO_HEADERS;
    public byte[] Bytes { get; private set; } = [];
    public string Text => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    public static HttpCall Get(string url, IReadOnlyDictionary<string, string>? headers = null) =>
        new(new("GET", url, headers ?? NO_HEADERS, []) { MostBytes = LONGEST_TEXT });

    public static HttpCall Post(string url, byte[] body, IReadOnlyDictionary<string, string>? headers = null) =>
        new(new("POST", url, headers ?? NO_HEADERS, body) { MostBytes = MOST_BYTES });

    /// <summary>Gives the exchange up. One that was over already keeps its reply.</summary>
    public void Dispose()
    {
        GC.SuppressFinalize(this);
        if (Done) return;
        m_stop.Cancel();
        Finish("The request was given up.");
    }

    /// <summary>Takes the result over, on the main thread. Answers whether there was one.</summary>
    internal bool Poll()
    {
        if (Done) return true;
        if (!m_exchange.IsCompleted) return false;
        if (m_exchange.IsCompletedSuccessfully) Take(m_exchange.Result);
        else Finish(m_exchange.Exception?.InnerException?.Message ?? "The request was given up.");
        return true;
    }

    async Task<HttpReply> Exchange(HttpRequest request, World world)
    {
        if (m_keeper is not null && await Apart(world, m_keeper.Recall).ConfigureAwait(false)) return new(LocalFiles.FOUND, []);
        var reply = LocalFiles.Holds(request.Address)
            ? new(LocalFiles.FOUND, await Apart(world, () => LocalFiles.Read(request.Address, world)).ConfigureAwait(false))
            : await world.Http.Send(request, share => m_progress = share, m_stop.Token).ConfigureAwait(false);
        if (m_keeper is not null && reply.Status < 400) await Apart(world, () => m_keeper.Accept(reply.Body)).ConfigureAwait(false);
        return reply;
    }

    /// <summary>Big files must not hold a picture up. Where no clock runs, everything stays in step instead.</summary>
    static Task<T> Apart<T>(World world, Func<T> work) => world.Time.Source is null ? Task.FromResult(work()) : Task.Run(work);

    void Take(HttpReply reply)
    {
        Bytes = reply.Body;
        m_progress = 1;
        if (reply.Status == LocalFiles.FOUND) { Finish(""); return; }
        var headers = (reply.Headers ?? NO_HEADERS).ToDictionary(h => h.Key.ToUpperInvariant(), h => h.Value);
        headers["STATUS"] = $"HTTP/1.1 {reply.Status} {reply.Reason}";
        Headers = headers;
        Finish(reply.Status >= 400 ? $"{reply.Status} {reply.Reason}" : "");
    }

    void Finish(string error)
    {
        Error = error;
        Done = true;
    }
}

/// <summary>Stands between an exchange and its result. Called from any thread; what it throws becomes the call's error.</summary>
interface IHttpKeeper
{
    /// <summary>Whether it has the answer, so that nobody is asked.</summary>
    bool Recall();

    /// <summary>Answers whether the answer was kept.</summary>
    bool Accept(byte[] answer);
}
