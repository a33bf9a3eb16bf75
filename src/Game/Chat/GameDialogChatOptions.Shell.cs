/*
 * Accepts a Reset call and does nothing with it.
 */
namespace Quarnel;

public static partial class GameDialogChatOptions
{
    public static void Reset() { }
}
