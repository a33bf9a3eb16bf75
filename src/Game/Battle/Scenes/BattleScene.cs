namespace Quarnel;

/// <summary>The root of a battlefield. Fields are kept from one battle to the next; leaving one ends what stood on it.</summary>
public sealed class BattleScene : Component
{
    protected override void OnEnabled()
    {
        Gestures.Filter = static (_, position) => !UiInput.IsOverUi(position);
        Reset();
    }

    protected override void OnDisabled()
    {
        if (GameCore.IsQuiting) return;
        DeployMgr.Existing?.Clear();
        CombatObjMgr.Instance.Clear();
        CombatMgr.DestroyRoot();
    }

    /// <summary>Brings back what the last battle has hidden.</summary>
    public void Reset()
    {
        foreach (var area in Node.GetAllDown<DeployAreaArmy>(inactiveToo: true)) area.Node.Active = true;
        foreach (var locator in Node.GetAllDown<CameraPathLocator>(inactiveToo: true))
        {
            Log.Info($"CameraPathLocator found \"{locator.Node.Name}\".");
            locator.Node.Active = true;
        }
    }
}
