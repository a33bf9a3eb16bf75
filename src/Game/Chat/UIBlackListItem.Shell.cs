/*
 * Accepts handlers for onRemoveClick but drops them, so none is called.
 */
namespace Quarnel;

public static partial class UIBlackListItem
{
    public static event Action<string>? onRemoveClick { add { } remove { } }

    public static void Reset() { }
}
