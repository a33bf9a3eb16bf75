/*
 * Notes the call, then runs the callback at once with null, so callers must cope without a
 * translation.
 */
namespace Quarnel;

public static class GoogleTranslationHelper
{
    public static void Trans(string source, Action<List<string>?> callback)
    {
        Unbuilt.Note("GoogleTranslationHelper.Trans");
        callback(null);
    }
}
