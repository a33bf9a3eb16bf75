namespace Quarnel;

/// <summary>Says which category its toggle stands for when that is switched on.</summary>
public sealed class UIInventoryCategoryFilter : Component
{
    public string filter = "";
    public Action<string>? OnCategoryFilterChanged;

    protected override void OnFirstFrame() => Node.Get<Toggle>()?.OnChange.Add(HandleChange);

    void HandleChange()
    {
        if (UiInput.CurrentToggle is { Value: true }) OnCategoryFilterChanged?.Invoke(filter);
    }
}
