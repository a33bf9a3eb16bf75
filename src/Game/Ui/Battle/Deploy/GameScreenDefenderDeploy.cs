/*
 * Forwards the three buttons of a defence's deploy to the provider that OnOpen stores.
 */
namespace Quarnel;

/// <summary>A defence's deploy with nothing but its three buttons.</summary>
public sealed class GameScreenDefenderDeploy : Component, IGameScreen<IDefenderDeoployInfoProvider>
{
    public Button? buttonEdit, buttonBack, buttonTest;

    IDefenderDeoployInfoProvider? m_infoProvider;

    public string Context { get; set; } = "";

    public void OnOpen(IDefenderDeoployInfoProvider provider) => m_infoProvider = provider;

    protected override void OnCreated()
    {
        // The handlers read the field at each click, so they follow the latest provider and do
        // nothing before OnOpen.
        buttonBack?.OnClick.Add(() => m_infoProvider?.Back());
        buttonEdit?.OnClick.Add(() => m_infoProvider?.ShowEdit());
        buttonTest?.OnClick.Add(() => m_infoProvider?.TestDefenderBattle());
    }
}
