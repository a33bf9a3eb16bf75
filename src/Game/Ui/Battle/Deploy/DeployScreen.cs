/*
 * Binds a deploy screen to one provider and routes the provider's events to the screen's own
 * methods. OnOpen swaps the subscriptions and then calls Take, where a subclass fills itself; both
 * kinds of selection end in SetHero. SetCost is there for subclasses to call.
 */
namespace Quarnel;

/// <summary>What the screens of a deploy share: they follow one provider, and show what the battle costs.</summary>
public abstract class DeployScreen : Component, IGameScreen<ICombatDeployInfoProvider>
{
    public Button? buttonStart, buttonBack;
    public Label? costValue;
    public Node? costIcon;
    public Table? costInfo;

    protected ICombatDeployInfoProvider? m_deployInfoProvoider;

    public string Context { get; set; } = "";

    public void OnOpen(ICombatDeployInfoProvider provider)
    {
        // Lets go of the former provider first; opening again with the same one would otherwise
        // handle each event twice.
        Unsubscribe();
        m_deployInfoProvoider = provider;
        provider.onArmySelect += HandleArmySelected;
        provider.onArmyAbilitySelect += HandleOnArmyAbilitySelect;
        provider.onArmyDeployEffectChange += HandleOnArmyDeployEffectChange;
        // Comes last, so that events raised while the screen fills already reach its handlers.
        Take(provider);
    }

    protected override void OnDestroyed() => Unsubscribe();

    protected abstract void Take(ICombatDeployInfoProvider provider);

    protected abstract void SetHero(int id, UIArmyAbilityInfo? info, bool pressed);

    protected virtual void HandleArmySelected(int id, UIArmyAbilityInfo? info, bool pressed) => SetHero(id, info, pressed);

    protected virtual void HandleOnArmyDeployEffectChange(int id, List<string> effects) { }

    protected void SetCost(ICombatDeployInfoProvider provider)
    {
        // GameNone means that the battle costs nothing, and hides label, icon and table together.
        var isPaid = provider.thingType != GameThing.GameNone;
        costValue.Write(provider.thingCost.ToString());
        if (isPaid) UIUtility.SetImage(costIcon, SnapshotUtility.GetIconStrFromGameThing(provider.thingType), "missing_texture");
        costValue.Show(isPaid);
        costIcon.Show(isPaid);
        costInfo.Show(isPaid);
        costInfo?.RepositionNow = true;
    }

    void HandleOnArmyAbilitySelect(int id, UIArmyAbilityInfo? info) => SetHero(id, info, pressed: true);

    void Unsubscribe()
    {
        // The field is kept afterwards; a second call is harmless, as removing an absent handler
        // does nothing.
        if (m_deployInfoProvoider is not { } provider) return;
        provider.onArmySelect -= HandleArmySelected;
        provider.onArmyAbilitySelect -= HandleOnArmyAbilitySelect;
        provider.onArmyDeployEffectChange -= HandleOnArmyDeployEffectChange;
    }
}
