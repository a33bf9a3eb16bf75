/*
 * Shows a troop's title, text and icon in a dialog. The title and content it is opened with are
 * localization keys, not finished text.
 */
namespace Quarnel;

public sealed class TroopIntrodecuInfo
{
    public string title = "", content = "", icon = "";
}

/// <summary>A few words about a troop.</summary>
public sealed class GameDialogTroopIntroduce : Component, IGameDialog<TroopIntrodecuInfo>
{
    public Label? title, content;
    public Picture? icon;
    public Button? btnClose;

    public void OnOpen(TroopIntrodecuInfo info)
    {
        title.Write(UIUtility.GetLocal(info.title));
        content.Write(UIUtility.GetLocal(info.content));
        UIUtility.SetImage(icon, info.icon, "missing_texture");
    }

    protected override void OnEnabled() => btnClose?.OnClick.Add(Close);

    /// <summary>
    /// The dialog is closed by name and not by instance, so this must match the name it is opened
    /// under.
    /// </summary>
    static void Close() => GameUI.CloseDialog("TroopIntroduce");
}
