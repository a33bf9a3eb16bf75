/*
 * Switches the music, ambience and troop noise of a battle on and off, and turns a number of
 * soldiers into the name of a sound size. EnableSoon starts the sounds after a delay, and
 * DisableBattleSounds also withdraws a start that is still pending. LoadArmySoundSize must run
 * before the two lookups, which answer with an empty name while the list is empty.
 */
namespace Quarnel;

/// <summary>The music and the noise of a fight, and how large a troop sounds.</summary>
public sealed class BattleSounds
{
    const string k_armySizeSheetName = "UnitSizes", k_armySizeTab = "unit_sizes";

    sealed record ArmySoundSize(string m_name, int m_maxSize);

    readonly List<ArmySoundSize> m_armySoundSizes = [];
    InvokerEntry? m_invokeEnableBattleSounds;

    public void EnableSoon()
    {
        // Made once and kept, so that DisableBattleSounds can cancel the same entry; the delay is
        // therefore read from the configuration only the first time.
        m_invokeEnableBattleSounds ??= new(EnableBattleSounds, GameCore.Configuration.GetFloat("BattleSoundsStartDelay", 1));
        Invoker.Instance.Invoke(m_invokeEnableBattleSounds);
    }

    public static void EnableBattleSounds()
    {
        BackgroundMusicMgr.Crossfade(SceneInfo.GetBattleMusic());
        BattleAmbienceMgr.Initialize();
        BattleAmbienceMgr.IsEnabled = true;
        TroopMovementSoundMgr.Instance.Enable();
    }

    public void DisableBattleSounds()
    {
        Invoker.Instance.CancelInvoke(m_invokeEnableBattleSounds);
        if (!TVMgr.Instance.TvEnabled) BackgroundMusicMgr.Crossfade(GameCore.Configuration["BattleReturnMusic"]);
        BattleAmbienceMgr.IsEnabled = false;
        if (TroopMovementSoundMgr.InstanceValid) TroopMovementSoundMgr.Instance.Disable();
    }

    public void LoadArmySoundSize()
    {
        m_armySoundSizes.Clear();
        var sheet = new Spreadsheet(k_armySizeSheetName);
        foreach (var row in sheet.RowsIn(k_armySizeTab))
        {
            // A limit of 0 stands for no limit. GetArmySoundSize takes the first row that fits, so
            // the sheet's rows must rise in size.
            var most = sheet.GetInt(k_armySizeTab, "Num Soldiers", row, 0);
            m_armySoundSizes.Add(new(sheet.GetString(k_armySizeTab, "Name", row, ""), most == 0 ? int.MaxValue : most));
        }
    }

    /// <summary>The first size that holds so many, else the last.</summary>
    public string GetArmySoundSize(int numSoldiers)
    {
        foreach (var size in m_armySoundSizes)
            if (size.m_maxSize >= numSoldiers) return size.m_name;
        return m_armySoundSizes.Count > 0 ? m_armySoundSizes[^1].m_name : "";
    }

    /// <summary>The nearest size.</summary>
    public string GetArmySoundSizeForAttack(int numSoldiers)
    {
        var nearest = "";
        if (numSoldiers <= 0) return nearest;
        var least = int.MaxValue;
        foreach (var size in m_armySoundSizes)
        {
            var distance = Math.Abs(size.m_maxSize - numSoldiers);
            // On a tie the earlier row stays: with limits 10 and 50, 30 soldiers are 20 from both
            // and get the first.
            if (distance >= least) continue;
            least = distance;
            nearest = size.m_name;
        }
        return nearest;
    }
}
