namespace Quarnel;

/// <summary>A battle that has begun and has no result yet. It outlives the program, so that the next login can tell the server.</summary>
public sealed class IncompleteCombat
{
    const string KEY = "IncompleteBattle";

    public long battleId;
    public int aliveHero, oppoAliveHero;

    /// <summary>None, too, when the record is damaged.</summary>
    public static IncompleteCombat? Load()
    {
        var text = Settings.Text(KEY);
        if (text == "") return null;
        try { return Json.Read<IncompleteCombat?>(text); }
        catch (Exception e) when (e is FormatException or InvalidCastException or InvalidOperationException or OverflowException)
        {
            Log.Warn($"The setting {KEY} is damaged and is passed over: {e.Message}");
            return null;
        }
    }

    /// <param name="toDisk">False leaves the writing to whoever saves the settings next, so that a death costs no frame.</param>
    public static void Store(long battleId, bool toDisk)
    {
        var living = CombatObjMgr.Instance.GetAllArmies().FindAll(army => army.IsAlive);
        Settings.Set(KEY, Json.Write(new IncompleteCombat
        {
            battleId = battleId,
            aliveHero = living.Count(army => army.Team == Team.TEAM_FRIEND),
            oppoAliveHero = living.Count(army => army.Team == Team.TEAM_ENEMY),
        }));
        if (toDisk) Settings.Save();
    }

    public static void Clear()
    {
        Settings.Delete(KEY);
        Settings.Save();
    }
}
