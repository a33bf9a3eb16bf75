/*
 * Holds three whole numbers about one rune, all starting at 0.
 */
namespace Quarnel;

public sealed class UIRuneInfo
{
    public int color, slotIndex, starRating;
}
