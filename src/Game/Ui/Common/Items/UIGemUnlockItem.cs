namespace Quarnel;

/// <summary>Unlocks one more place for gems.</summary>
public sealed class UIGemUnlockItem : Component
{
    public Button? btnUnlock;

    protected override void OnCreated() => btnUnlock.OrNone()?.OnClick.Add(() => Node.SendUp("UnlockRequest", this));
}
