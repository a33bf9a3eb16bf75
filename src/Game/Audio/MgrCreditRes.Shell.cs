/*
 * LoadFromDesignSheet passes its own name to Unbuilt.Note and reads no sheet.
 */
namespace Quarnel;

public static partial class MgrCreditRes
{
    public static void LoadFromDesignSheet() => Unbuilt.Note("MgrCreditRes.LoadFromDesignSheet");
}
