/*
 * Accepts a rune provider without keeping it, and notes SetContent calls.
 */
namespace Quarnel;

public sealed partial class UIHeroRunesPanel : Component
{
    public void Init(IRuneInfoProvider? provider) { }
    public void SetContent() => Unbuilt.Note("UIHeroRunesPanel.SetContent");
}
