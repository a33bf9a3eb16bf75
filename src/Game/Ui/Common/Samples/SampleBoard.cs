namespace Quarnel;

/// <summary>What the samples of the common widgets share: a window to stand on, and the game's tables.</summary>
static class SampleBoard
{
    public const string BRANN = "portrait_hc0012", SORREL = "portrait_hc0014", MAREN = "portrait_maren";

    /// <summary>Frames, colours and the icons of currencies come from the tables.</summary>
    public static void ReadTables()
    {
        GameCore.Configuration.LoadGameConfig();
        HeroMgr.Init();
        ItemMgr.Init();
    }

    public static Player LogIn()
    {
        (QNetworkClient.Instance ?? Node.Kept("Line").Add<QNetworkClient>()).UserId = "1";
        PlayerMgr.Instance.UpdatePlayer("1", "Anna");
        return PlayerMgr.GetLocalPlayer()!;
    }

    public static Node Make(string layout, Node root)
    {
        ReadTables();
        return Layouts.Make(layout, root);
    }

    /// <summary>Fills the next cell of the row of that name.</summary>
    public static T Add<T>(this Node board, string row, string? layout = null) where T : Component => Layouts.Make(layout ?? typeof(T).Name, board.Find(row)).Get<T>()!;

    public static T Place<T>(Node root, float x, float y, string? layout = null) where T : Component
    {
        var made = Layouts.Make(layout ?? typeof(T).Name, root);
        made.LocalPosition = new(x, y, 0);
        return made.Get<T>()!;
    }
}
