/*
 * Fades the items in together and calls HideItems after duration, which counts from the start of
 * their half-second fade in.
 */
namespace Quarnel;

/// <summary>Shows several things for a while.</summary>
public sealed class UIAlphaItemHelper : Component
{
    public UIAlphaItemBase[] items = [];

    public void ShowItems(float duration)
    {
        foreach (var item in items) item.OnShow();
        Call(nameof(HideItems), duration);
    }

    public void HideItems()
    {
        foreach (var item in items) item.OnHide();
    }
}
