namespace Quarnel;

/// <summary>What both kinds of thieves have in common: they neither fight nor look at anybody.</summary>
static class RealmGatherer
{
    public static T? Control<T>(Army army, T machine, string hitFx, string hitSound) where T : AISMBAse
    {
        army.IgnoresFaceTarget = true;
        army.ImmuneToStun = true;
        army.SpecialTakeHitFx = hitFx;
        army.SpecialTakeHitSound = hitSound;
        if (CombatObjMgr.Instance.GetAI(army.ArmyId) is not { } ai) return null;
        ai.Initialize(machine, army);
        ai.IgnoresMarch = true;
        ai.HideIndicators = true;
        ai.DisableSearch = true;
        return machine;
    }
}
