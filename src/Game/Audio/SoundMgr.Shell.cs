/*
 * Answers a request for an interface sound with false, playing nothing.
 */
namespace Quarnel;

public static partial class SoundMgr
{
    public static bool PlayUISound(string uiEvent) => false;
}
