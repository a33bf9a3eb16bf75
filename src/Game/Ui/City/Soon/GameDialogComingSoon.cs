namespace Quarnel;

/// <summary>Stands in for a dialog that is still to come.</summary>
public sealed class GameDialogComingSoon : Component, IGameDialog
{
    public UIComingSoonCard card = null!;

    /// <summary>It serves many names: its own is the one under which it is open now.</summary>
    string? OpenAs => GameUI.Objects?.OpenDialogs.FirstOrDefault(dialog => dialog.frame == Node)?.name;

    public bool OnOpen(object? passby)
    {
        card.Tell(OpenAs);
        return false;
    }

    public bool OnClose() => false;

    protected override void OnCreated() => card.OnLeave += Close;

    void Close()
    {
        if (OpenAs is { } name) GameUI.CloseDialog(name);
    }
}
