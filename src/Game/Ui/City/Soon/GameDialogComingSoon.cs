namespace Quarnel;

/// <summary>Stands in for a dialog that is still to come.</summary>
public sealed class GameDialogComingSoon : Component, IGameDialog
{
    public Button buttonClose = null!, buttonBack = null!;

    public bool OnOpen(object? passby) => false;
    public bool OnClose() => false;

    protected override void OnCreated()
    {
        buttonClose.OnClick.Add(Close);
        buttonBack.OnClick.Add(Close);
    }

    /// <summary>It serves many names: its own is the one under which it is open now.</summary>
    void Close()
    {
        foreach (var dialog in GameUI.Objects?.OpenDialogs ?? []) if (dialog.frame == Node) GameUI.CloseDialog(dialog.name);
    }
}
