namespace Quarnel;

/// <summary>The switch that lets a defending hero use his ability, or keeps him from it.</summary>
public sealed class UITeamActiveAbilityHelper : Component
{
    public int slot;
    public Button? btnTarget;
    public Node? on, off;

    public void UpdateStates(bool isOn)
    {
        on.Show(isOn);
        off.Show(!isOn);
    }

    protected override void OnFirstFrame() => btnTarget?.OnClick.Add(HandleOnTargetClicked);

    void HandleOnTargetClicked() => Node.GetUp<GameScreenBattleFortressEditTeam>()?.OnTeamActiveAbilityStateChange(slot);
}
