/*
 * Moves the mixer between its snapshots as the game changes its mode. LoadSnapShotInfo pairs modes
 * with snapshots once the mixer is loaded, and SetSnapShotMode searches that list and lets the
 * mixer glide to the match.
 */
namespace Quarnel;

public sealed partial class SoundMgr
{
    const float k_snapShotTransition = 0.25f;

    public enum SnapShotMode { Unknown, City, Combat_Normal, Combat_Realm }

    sealed record SnapShotInfo(SnapShotMode m_mode, MixerSnapshot m_snapShot);

    /// <summary>Sets the mixer for another part of the game. One without a row of its own keeps the present levels.</summary>
    public static void SetSnapShotMode(SnapShotMode inMode)
    {
        var s = S;
        // Asking for the present mode again does not restart the transition. Where several rows
        // share a mode, the first one counts.
        if (s.s_currentSnapShot?.m_mode == inMode || s.s_snapShotInfos.Find(info => info.m_mode == inMode) is not { } next) return;
        s.s_currentSnapShot = next;
        s.s_mixer?.Reach(next.m_snapShot, k_snapShotTransition);
    }

    static void LoadSnapShotInfo()
    {
        const string TAB = "SnapShot";
        if (S.s_mixer is not { } mixer)
        {
            Log.Error("SoundMgr.LoadSnapShotInfo - could not load snapshots because mixer is null");
            return;
        }
        S.s_snapShotInfos = [];
        var sheet = new Spreadsheet("SnapShotInfo");
        foreach (var row in sheet.RowsIn(TAB))
        {
            var name = sheet.GetString(TAB, "SnapShot Name", row, "");
            // A row whose snapshot the mixer lacks is left out, so its mode changes nothing later.
            if (mixer.FindSnapshot(name) is { } snapshot) S.s_snapShotInfos.Add(new(sheet.GetContainEnum(TAB, "Mode", row, SnapShotMode.Unknown), snapshot));
            else Log.Error($"SoundMgr.LoadSnapShotInfo - could not find snapshot: {name}");
        }
    }
}
