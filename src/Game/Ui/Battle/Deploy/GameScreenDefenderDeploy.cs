namespace Quarnel;

/// <summary>A defence's deploy with nothing but its three buttons.</summary>
public sealed class GameScreenDefenderDeploy : Component, IGameScreen
{
    public Button? buttonEdit, buttonBack, buttonTest;

    IDefenderDeoployInfoProvider? m_infoProvider;

    public string Context { get; set; } = "";

    public object? PassbyObject
    {
        set
        {
            m_infoProvider = value as IDefenderDeoployInfoProvider;
            if (m_infoProvider is null) Log.Error("Passby of screen \"DefenderDeploy\" should implement IDefenderDeoployInfoProvider");
        }
    }

    protected override void OnCreated()
    {
        buttonBack?.OnClick.Add(() => m_infoProvider?.Back());
        buttonEdit?.OnClick.Add(() => m_infoProvider?.ShowEdit());
        buttonTest?.OnClick.Add(() => m_infoProvider?.TestDefenderBattle());
    }
}
