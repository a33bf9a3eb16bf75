namespace Quarnel;

/// <summary>Its layout stands in the defence's deploy screen as "viewPrefab", and offers nothing but the way back.</summary>
public partial class GameScreenBasicEditTeam : Component
{
    public Button? buttonBack;

    public object? PassbyObject { private get; set; }

    protected override void OnCreated() => buttonBack?.OnClick.Add(() => (PassbyObject as IBattleEditTeamBasicInfoProvider)?.TurnBack());

    public const string FILTER_HEROES_TAG = "heroes", FILTER_TROOPS_TAG = "troops", FILTER_STRUCTURE_TAG = "structures", FILTER_SPELLS_TAG = "spells";
}
