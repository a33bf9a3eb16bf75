namespace Quarnel;

/// <summary>A note on a troop's ability that the player puts away himself.</summary>
public sealed class UITroopDisplaySkill : Component
{
    public Button? btnClose;

    protected override void OnCreated() => btnClose?.OnClick.Add(() => Node.Active = false);
}
