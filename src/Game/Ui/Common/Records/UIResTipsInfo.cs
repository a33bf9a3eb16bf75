/*
 * Pairs a tip's text with needLoc, which starts as off.
 */
namespace Quarnel;

public sealed class UIResTipsInfo
{
    public string desc = "";
    public bool needLoc;
}
