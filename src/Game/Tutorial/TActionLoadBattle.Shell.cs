/*
 * Reports a tutorial energy of zero to whoever asks.
 */
namespace Quarnel;

public static partial class TActionLoadBattle
{
    public static float TutorialEnergy => 0;
}
