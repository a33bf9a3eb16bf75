using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Quarnel.Engine;

/// <summary>Something on its way to a server.</summary>
public interface IUpload : IPending
{
    /// <summary>Empty when the server has accepted it.</summary>
    string Error { get; }
}

/// <summary>Puts one file on an FTP server. It begins at once, and is done when the server has said that it holds all of it.</summary>
public sealed class FtpUpload : IUpload
{
    const int FTP_PORT = 21, PIECE = 2048;
    static readonly TimeSpan PATIENCE = TimeSpan.FromSeconds(30);

    readonly Task m_exchange;

    public FtpUpload(string address, string user, string password, byte[] content) => m_exchange = Task.Run(async () =>
    {
        using var limit = new CancellationTokenSource(PATIENCE);
        await Send(new(address), user, password, content, limit.Token).ConfigureAwait(false);
    });

    public bool Done => m_exchange.IsCompleted;
    public float Progress => Done ? 1 : 0;
    public string Error => m_exchange.Status switch
    {
        TaskStatus.Faulted => m_exchange.Exception!.InnerException!.Message,
        TaskStatus.Canceled => "The server did not answer in time.",
        _ => "",
    };

    static async Task Send(Uri target, string user, string password, byte[] content, CancellationToken stop)
    {
        using var control = new TcpClient();
        await control.ConnectAsync(target.Host, target.Port > 0 ? target.Port : FTP_PORT, stop).ConfigureAwait(false);
        using var reader = new StreamReader(control.GetStream(), Encoding.UTF8);
        await Expect(reader, '2', stop).ConfigureAwait(false);
        var answer = await Say("USER " + Plain(user == "" ? "anonymous" : user)).ConfigureAwait(false);
        if (answer[0] == '3') await Demand("PASS " + Plain(password), '2').ConfigureAwait(false);
        await Demand("TYPE I", '2').ConfigureAwait(false);
        var port = PortIn(await Demand("EPSV", '2').ConfigureAwait(false));
        using (var data = new TcpClient())
        {
            await data.ConnectAsync(((IPEndPoint)control.Client.RemoteEndPoint!).Address, port, stop).ConfigureAwait(false);
            await Demand("STOR " + Plain(Uri.UnescapeDataString(target.AbsolutePath).TrimStart('/')), '1').ConfigureAwait(false);
            for (var sent = 0; sent < content.Length; sent += PIECE)
                await data.GetStream().WriteAsync(content.AsMemory(sent, Math.Min(PIECE, content.Length - sent)), stop).ConfigureAwait(false);
        }
        await Expect(reader, '2', stop).ConfigureAwait(false);
        await Say("QUIT").ConfigureAwait(false);

        async Task<string> Say(string line)
        {
            await control.GetStream().WriteAsync(Encoding.UTF8.GetBytes(line + "\r\n"), stop).ConfigureAwait(false);
            return await Read(reader, stop).ConfigureAwait(false);
        }

        async Task<string> Demand(string line, char kind)
        {
            var reply = await Say(line).ConfigureAwait(false);
            return reply[0] == kind ? reply : throw new IOException(reply);
        }
    }

    static async Task Expect(StreamReader reader, char kind, CancellationToken stop)
    {
        var reply = await Read(reader, stop).ConfigureAwait(false);
        if (reply[0] != kind) throw new IOException(reply);
    }

    /// <summary>A reply's last line: the earlier ones have a dash behind their number, or none.</summary>
    static async Task<string> Read(StreamReader reader, CancellationToken stop)
    {
        while (true)
        {
            var line = await reader.ReadLineAsync(stop).ConfigureAwait(false) ?? throw new IOException("The server has hung up.");
            if (line.Length >= 3 && line[..3].All(char.IsAsciiDigit) && (line.Length == 3 || line[3] == ' ')) return line;
        }
    }

    /// <summary>"229 Entering Extended Passive Mode (|||4711|)".</summary>
    static int PortIn(string reply) =>
        reply.Split('|') is [_, _, _, var text, ..] && int.TryParse(text, out var port) ? port : throw new IOException(reply);

    /// <summary>No name may hold a second command.</summary>
    static string Plain(string text) => text.IndexOfAny(['\r', '\n']) < 0 ? text : throw new IOException("A name holds a line break.");
}
