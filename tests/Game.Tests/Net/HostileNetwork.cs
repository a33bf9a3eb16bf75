/*
 * Stands between a client and a realm as a transport that misbehaves by chance. Send draws a fate
 * and a delay for the request and gives back an unfinished task; nothing reaches the realm until a
 * test calls Advance, once a frame. Arrive then hands the request to the realm and completes the
 * task according to the fate.
 */
namespace Quarnel.Tests;

/// <summary>Loses, doubles, delays and damages what passes between a client and its realm. The same seed does the same.</summary>
sealed class HostileNetwork(Func<HttpRequest, HttpReply?> realm, int seed) : IHttpTransport
{
    enum Fate { Fine, RequestLost, ReplyLost, Refused, Doubled, CutShort, NotPacked, ErrorPage }

    sealed record Exchange(HttpRequest Request, Fate Fate, TaskCompletionSource<HttpReply> Answer)
    {
        public int Frames;
    }

    /// <summary>
    /// Fates, delays and cuts draw from this one sequence, so a run repeats only if the calls come
    /// in the same order.
    /// </summary>
    readonly Random m_chance = new(seed);
    readonly List<Exchange> m_running = [];

    public int Exchanges { get; private set; }

    public Task<HttpReply> Send(HttpRequest request, Action<float> progress, CancellationToken stop)
    {
        Exchanges++;
        // One request in three gets a fate from 1 to 7, which is everything but Fine; the upper
        // bound 8 is excluded.
        var fate = m_chance.Next(3) == 0 ? (Fate)m_chance.Next(1, 8) : Fate.Fine;
        var exchange = new Exchange(request, fate, new()) { Frames = m_chance.Next(5) == 0 ? m_chance.Next(30) : 0 };
        m_running.Add(exchange);
        return exchange.Answer.Task;
    }

    /// <summary>Carries everything one frame further.</summary>
    public void Advance() => m_running.RemoveAll(exchange => exchange.Frames-- <= 0 && Arrive(exchange));

    /// <summary>Answers whether it is over; a batch ahead of its time waits in the realm.</summary>
    bool Arrive(Exchange exchange)
    {
        // The task is never completed, so the client has to notice the silence by itself. The same
        // holds for ReplyLost, where the realm has already done the work.
        if (exchange.Fate == Fate.RequestLost) return true;
        if (exchange.Fate == Fate.Refused)
        {
            exchange.Answer.SetException(new IOException("refused"));
            return true;
        }
        if (realm(exchange.Request) is not { } reply) return false;
        switch (exchange.Fate)
        {
            case Fate.ReplyLost: break;
            // The realm gets the same request a second time, and the client sees the second
            // answer.
            case Fate.Doubled: exchange.Answer.SetResult(realm(exchange.Request)!); break;
            case Fate.CutShort: exchange.Answer.SetResult(reply with { Body = reply.Body[..m_chance.Next(1, reply.Body.Length)] }); break;
            case Fate.NotPacked: exchange.Answer.SetResult(reply with { Body = QuarnelSerializer.ToBytes(MsgSet.Open(reply.Body)) }); break;
            case Fate.ErrorPage: exchange.Answer.SetResult(new(502, "<html>Bad gateway</html>"u8.ToArray())); break;
            default: exchange.Answer.SetResult(reply); break;
        }
        return true;
    }
}
