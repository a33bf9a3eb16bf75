using System.Text;
using System.Web;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>The realm as a function of requests: login, game, version, state and asset files under one address.</summary>
public sealed class RealmService : IDisposable
{
    const int FOUND = 200, MISSING = 404;

    static readonly string s_version = typeof(RealmService).Assembly.GetName().Version!.ToString(3);

    readonly Records m_records;
    readonly Accounts m_accounts;
    readonly LoginDesk m_login;
    readonly GameExchange m_game;
    readonly CommandDesk m_commands;
    readonly FileStore? m_assets;

    /// <param name="file">Keeps all players; without one they live as long as this object.</param>
    /// <param name="assets">The folder of finished bundles.</param>
    /// <param name="seed">Makes everything that is rolled come the same way again.</param>
    /// <param name="hasCommands">Developers may change their own towns by command. Nothing but this switches it on.</param>
    public RealmService(string? file = null, FileStore? assets = null, TimeProvider? time = null, int? seed = null, bool hasCommands = false)
    {
        time ??= TimeProvider.System;
        var dice = seed is { } start ? new(start) : Random.Shared;
        m_records = new(file);
        m_accounts = new(m_records, dice, time);
        m_login = new(m_records, m_accounts, time);
        m_game = new(m_records, dice, time, hasCommands);
        m_commands = new(m_records, m_game, hasCommands);
        m_assets = assets;
        Chat = new(m_game);
    }

    public ChatHouse Chat { get; }

    /// <summary>What the client's configuration has to say to reach a realm at an address that ends in "/".</summary>
    public static IReadOnlyDictionary<string, string> SettingsFor(string address) => new Dictionary<string, string>
    {
        ["GameServer"] = $"{address}game/", ["VersionServer"] = $"{address}version/", ["ServerStatusAddress"] = $"{address}status", ["AssetServer"] = $"{address}assets/",
        ["TranslationServer"] = address, ["ChatServer"] = ChatHouse.DOMAIN, ["ChatPort"] = $"{ChatHouse.PortBeside(new Uri(address).Port)}",
    };

    /// <summary>Finds the answers and reads the sheets now instead of at the first request.</summary>
    public static void ReadAhead()
    {
        AnswerBook.Knows(MSG_PLAYER_DATA_REQ);
        Design.Rows("GameConfig");
    }

    /// <summary>Spares the first list of robots the wait for all their companies. For a moment when nobody waits for the realm.</summary>
    public Task ReadRobotsAhead() => m_game.Look(Robots.ReadAhead);

    /// <summary>What the game opens in the player's browser.</summary>
    internal static bool IsPage(string method, string path) => method == "GET" && path.Split('/', StringSplitOptions.RemoveEmptyEntries) is ["page", _] or ["zendesk", "login"];

    public static bool Knows(MessageId request) => AnswerBook.Knows(request);

    /// <summary>A key to the account of this name, which is made if need be. Only the program that runs the realm can ask: no request leads here.</summary>
    /// <param name="held">Stays, if it is still good.</param>
    /// <param name="isBeginner">An account that is made now is led by the lessons; others have learnt everything.</param>
    /// <param name="signIn">Of the computer that he plays at. If his key was lost, it learns of his other towns.</param>
    public AccountKey Admit(string name, AccountKey? held = null, bool isBeginner = false, string? signIn = null) =>
        m_records.Change(() => m_accounts.Admit(name, held, isBeginner, signIn));

    /// <summary>A code by which a player who has lost his key finds back to his town; null if nobody has this number. No request leads here either.</summary>
    public string? Recover(string player) => m_records.Change(() => m_accounts.Recover(player));

    /// <summary>Of a player who is there.</summary>
    public string NameOf(string player) => m_game.Look(turn => turn.Look(long.Parse(player)).name);

    /// <summary>Answers any request. May be called from every thread.</summary>
    public HttpReply Answer(HttpRequest request) => TryAnswer(request) ?? Bytes(GameExchange.AskAgain());

    /// <summary>Null for what has to wait until something that the same client sent earlier has come.</summary>
    internal HttpReply? TryAnswer(HttpRequest request)
    {
        var address = new Uri(request.Address);
        return address.AbsolutePath.Split('/', StringSplitOptions.RemoveEmptyEntries) switch
        {
            ["game"] when request.Method == "POST" => m_game.Answer(request.Body) is { } reply ? Bytes(reply) : null,
            ["game", "group"] => Text(m_login.TellGroups(HttpUtility.ParseQueryString(address.Query))),
            ["game", "recover"] when request.Method == "POST" => Text(m_login.Recover(Encoding.UTF8.GetString(request.Body))),
            ["game", "login"] => Text(m_login.Answer(HttpUtility.ParseQueryString(address.Query))),
            ["version", "android", "version.txt"] => Text($$"""{"version":"{{s_version}}","link_android":"store"}"""),
            ["gm", var word, .. var parameter] => Text(m_commands.Answer(Uri.UnescapeDataString(word), Uri.UnescapeDataString(string.Join('/', parameter)), request.Headers)),
            ["status"] => Text("""{"status":"on"}"""),
            ["assets", .., "server.json"] => Text($$"""{"game":"{{address.GetLeftPart(UriPartial.Authority)}}/game/","chat":"{{ChatHouse.DOMAIN}}"}"""),
            ["language", "translate", "v2"] => Text(Translations.Answer(HttpUtility.ParseQueryString(address.Query).GetValues("q") ?? [])),
            ["zendesk", "login"] => Text(Pages.Find("community")!),
            ["page", var name] when Pages.Find(name) is { } page => Text(page),
            ["assets", "android", .., var file] when m_assets?.Read(file) is { } content => Bytes(content),
            _ => new(MISSING, []) { Reason = "Not Found" },
        };
    }

    /// <summary>A turn of a player that no message has asked for, past all rules. He hears of it after his next reply.</summary>
    internal void Change(string player, Action<Turn> change) => m_game.Change(long.Parse(player), change);

    /// <summary>For a client whose earlier sets got lost for good.</summary>
    internal static HttpReply GiveUp() => Bytes(GameExchange.Expire());

    public void Dispose()
    {
        Chat.Dispose();
        m_records.Dispose();
    }

    static HttpReply Text(string text) => Bytes(Encoding.UTF8.GetBytes(text));
    static HttpReply Bytes(byte[] content) => new(FOUND, content);
}
