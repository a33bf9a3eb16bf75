namespace Quarnel;

public partial class UIRunePopInfoPanel : UIPopBasePanel
{
    public void SetContent(UIRuneItemInfo? info, IRuneInfoProvider? provider, bool mutiSelect) => Unbuilt.Note(nameof(UIRunePopInfoPanel));
}
