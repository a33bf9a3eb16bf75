namespace Quarnel;

/// <summary>On a toggle: the order that it gives.</summary>
public sealed class UIHeroCouncilSorter : Component
{
    public string sortMethod = "";
}

/// <summary>Slides in over a list and lets the player choose what it shows, and in which order.</summary>
public abstract class SortPanel : Component
{
    public Node? screenOverlay;
    public WidgetTween? tweenerShow;
    public Button? buttonToggleSort;

    string m_sortMethod = "";
    bool m_isSliding, m_isOpen;

    public event Action? onChanged;

    public void Show() => Slide(open: true);

    public void Hide() => Slide(open: false);

    public void OnButtonSortClicked() => Slide(open: !m_isOpen);

    public void OnSorterChanged()
    {
        if (UiInput.CurrentToggle is not { Value: true } toggle) return;
        if (toggle.Node.Get<UIHeroCouncilSorter>()?.sortMethod is not { Length: > 0 } method || method == m_sortMethod) return;
        m_sortMethod = method;
        SetOrder(method);
        Tell();
    }

    protected abstract void SetOrder(string method);

    protected virtual void ShowButtons(bool open) { }

    protected void Tell() => onChanged?.Invoke();

    protected override void OnCreated() => buttonToggleSort?.OnClick.Add(OnButtonSortClicked);

    /// <summary>Hidden while it is open or slides, it must not come back half way.</summary>
    protected override void OnDisabled()
    {
        if (!m_isOpen && !m_isSliding) return;
        ShowButtons(open: false);
        tweenerShow?.Factor = 0;
        Complete(open: false);
    }

    void Slide(bool open)
    {
        if (m_isSliding || m_isOpen == open) return;
        m_isSliding = true;
        ShowButtons(open);
        if (open) screenOverlay.Show(true);
        Run(Sliding(open));
    }

    IEnumerator<Wait> Sliding(bool open)
    {
        if (tweenerShow is not null)
        {
            tweenerShow.Play(forward: open);
            yield return Wait.Seconds(tweenerShow.Duration);
        }
        Complete(open);
    }

    void Complete(bool open)
    {
        screenOverlay.Show(open);
        m_isOpen = open;
        m_isSliding = false;
    }
}
