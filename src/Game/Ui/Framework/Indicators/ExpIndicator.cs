/*
 * Shows experience as text through DataIndicator and as a bar through RefreshData. The first frame
 * loads the level table into world state and then subscribes to PlayerDataChanged; destruction
 * unsubscribes.
 */
namespace Quarnel;

/// <summary>The local player's experience, with a bar that fills up to the next level.</summary>
public sealed class ExpIndicator : DataIndicator
{
    public sealed class LevelStaticInfo { public int exp; }

    /// <summary>
    /// Indexed by level, so 0 to 50 take 51 slots. A level that the sheet lacks stays null.
    /// </summary>
    sealed class Shared { public LevelStaticInfo?[] s_levelStaticInfos = new LevelStaticInfo?[MAX_LEVEL + 1]; }

    const int MAX_LEVEL = 50;

    public Sprite? m_sprite;

    public void LoadLevelFromDesignSheets()
    {
        var levels = World.State<Shared>().s_levelStaticInfos;
        var sheet = new Spreadsheet("LevelInfo");
        // Rows with a level outside 0 to 50 are skipped; of two rows for one level the later wins.
        foreach (var (tab, row) in sheet.Rows)
            if (sheet.GetInt(tab, "Level", row, 0) is >= 0 and <= MAX_LEVEL and var level)
                levels[level] = new() { exp = sheet.GetInt(tab, "Exp", row, 0) };
    }

    /// <summary>At the highest level the bar is full.</summary>
    public void RefreshData(Player? player)
    {
        if (player is null || m_sprite == null) return;
        // With 30 exp and 120 in the next level's row the bar stands at 0.25. A missing row, or
        // one without positive exp, gives a full bar and avoids dividing by zero.
        var next = World.State<Shared>().s_levelStaticInfos.ElementAtOrDefault(player.level + 1);
        m_sprite.FillAmount = next is { exp: > 0 } ? (float)player.exp / next.exp : 1;
    }

    protected override int GetData() => PlayerMgr.GetLocalPlayer()?.exp ?? 0;

    protected override string GetString() => $"Exp.{CurrentVal}";

    protected override void OnFirstFrame()
    {
        LoadLevelFromDesignSheets();
        PlayerMessage.PlayerDataChanged += RefreshData;
    }

    protected override void OnDestroyed() => PlayerMessage.PlayerDataChanged -= RefreshData;
}
