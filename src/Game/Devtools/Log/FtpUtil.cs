/*
 * Puts together the address for an FTP upload and hands it with the content to FtpUpload, and
 * supplies timestamps and cleaned names for the files.
 */
namespace Quarnel;

/// <summary>Sends a file by FTP.</summary>
public static class FtpUtil
{
    const string SCHEME = "ftp://", FORBIDDEN = "\\/:*?|<>\"";

    /// <param name="initialPath">Below the server's first folder; may be empty.</param>
    public static FtpUpload Upload(string filename, byte[] content, string server, string username, string password, string initialPath)
    {
        var address = server.StartsWith(SCHEME, StringComparison.Ordinal) ? server : SCHEME + server;
        // Path "logs" and file "a.csv" end the address with /logs/a.csv; an empty path leaves
        // /a.csv without a doubled slash.
        return new($"{address}/{(initialPath == "" ? "" : initialPath + "/")}{filename}", username, password, content);
    }

    public static uint GetUnixTimestamp() => (uint)Clock.Date.ToUnixTimeSeconds();

    /// <summary>
    /// Unwanted letters are dropped, not replaced: "a:b?.csv" becomes "ab.csv". Spaces stay.
    /// </summary>
    public static string EscapeFileName(string fileName) => string.Concat(fileName.Where(static letter => char.IsAscii(letter) && !FORBIDDEN.Contains(letter)));
}
