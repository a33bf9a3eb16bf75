namespace Quarnel;

/// <summary>A view that clears the screen while a chest opens.</summary>
public interface IOpensChests
{
    void AddToHideThings(Node? thing);

    /// <summary>Keys and gems come and go without the view.</summary>
    void ShowPrices();
}

/// <summary>Hides the controls during an opening, and brings them back however it ends.</summary>
sealed class OpeningCurtain
{
    readonly List<Node> m_hideThings = [];

    public event Action? Lifted;

    public bool IsDrawn { get; private set; }

    public void Add(Node? thing)
    {
        if (thing is not null && !m_hideThings.Contains(thing)) m_hideThings.Add(thing);
    }

    public void Draw()
    {
        if (IsDrawn) return;
        IsDrawn = true;
        foreach (var thing in m_hideThings) thing.Active = false;
        GameUI.OnDialogClosed += HandleDialogClose;
        ChestSnapshot.Instance.openChestReqOverTime += Lift;
    }

    public void Lift()
    {
        if (!IsDrawn) return;
        IsDrawn = false;
        foreach (var thing in m_hideThings) thing.OrNone().Show(true);
        GameUI.OnDialogClosed -= HandleDialogClose;
        ChestSnapshot.Instance.openChestReqOverTime -= Lift;
        Lifted?.Invoke();
    }

    void HandleDialogClose(string? name, string context)
    {
        if (name == GameDialogHeroSummoned.NAME) Lift();
    }
}
