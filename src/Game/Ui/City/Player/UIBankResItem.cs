namespace Quarnel;

/// <summary>One compartment of the player's strongbox. The screen above shows its tip while it is held.</summary>
public sealed class UIBankResItem : Component
{
    /// <summary>What it holds, unless one of the switches says otherwise.</summary>
    public GameThing gameThingType;
    public bool pveTicket, pvpRating, challengeTicket, goldKey;

    public void InitPress() => Node.GetOrAdd<Trigger>().WhileHeld(OnPress, OnRelease);

    public void OnPress() => Node.GetUp<GameScreenPlayer>()?.OnBankItemShowTips(this);

    public void OnRelease() => Node.GetUp<GameScreenPlayer>(inactiveToo: true)?.OnBankItemHideTips();

    protected override void OnFirstFrame() => InitPress();
}
