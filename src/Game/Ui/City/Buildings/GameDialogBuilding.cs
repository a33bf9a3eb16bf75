namespace Quarnel;

/// <summary>A window about one of the town's buildings.</summary>
public abstract class GameDialogBuilding : Component
{
    public Label? labelTitle;
    public Picture? iconBuilding;
    public Button? buttonClose;

    /// <summary>Each class stands for one dialog, which is called like it.</summary>
    protected string DialogName => GetType().Name["GameDialog".Length..];
    protected UIBuildingInfo? m_info;

    public virtual void SetInfo(UIBuildingInfo? info)
    {
        m_info = info;
        if (info is null) return;
        labelTitle?.Text = UIUtility.GetLocal(info.name);
        UIUtility.SetTexture(iconBuilding, info.icon, "missing_texture");
    }

    protected override void OnCreated() => buttonClose?.OnClick.Add(HandleOnButtonCloseClick);

    protected override void OnDisabled()
    {
        if (GameUI.IsVisible) iconBuilding?.MainTexture = null;
    }

    protected virtual void HandleOnButtonCloseClick() => GameUI.CloseDialog(DialogName);

    /// <summary>Tells of a record that lacks what this window is for; the common part shows all the same.</summary>
    protected static void Complain(string dialog, string expected) => Log.Error($"Passby of dialog \"{dialog}\" should be {expected}");
}

public abstract class GameDialogBuildingInfo : GameDialogBuilding, IGameDialog<UIBuildingInfo>
{
    public Label? labelDescription;

    public void OnOpen(UIBuildingInfo info) => SetInfo(info);

    public override void SetInfo(UIBuildingInfo? info)
    {
        base.SetInfo(info);
        if (info is not null) labelDescription?.Text = UIUtility.GetLocal(info.description);
    }
}
