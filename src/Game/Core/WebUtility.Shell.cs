/*
 * Answers true for any URL without doing anything with it.
 */
namespace Quarnel;

public static partial class WebUtility
{
    public static bool LoadURL(string url) => true;
}
