namespace Quarnel;

/// <summary>Sells places one by one.</summary>
public interface IGemUnlockHost
{
    void UnlockRequest(UIGemUnlockItem item);
}

/// <summary>Unlocks one more place for gems.</summary>
public sealed class UIGemUnlockItem : Component
{
    public Button? btnUnlock;

    protected override void OnCreated() => btnUnlock.OrNone()?.OnClick.Add(() => Node.GetUp<IGemUnlockHost>()?.UnlockRequest(this));
}
