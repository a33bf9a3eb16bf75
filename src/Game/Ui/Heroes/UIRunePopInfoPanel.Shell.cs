/*
 * Passes the panel's name to Unbuilt.Note when content is set, and ignores the arguments.
 */
namespace Quarnel;

public partial class UIRunePopInfoPanel : UIPopBasePanel
{
    public static Action<bool>? onSoulBindRsp => null;

    public void SetContent(UIRuneItemInfo? info, IRuneInfoProvider? provider, bool mutiSelect) => Unbuilt.Note(nameof(UIRunePopInfoPanel));
}
