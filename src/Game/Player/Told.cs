using System.Collections.Immutable;

namespace Quarnel;

/// <summary>What each player on this computer has been told or shown already, also before a restart. Of a subject only the last occasion is remembered.</summary>
public static class Told
{
    /// <summary>How earlier versions marked what was told. Most of them didn't note whom.</summary>
    static readonly ImmutableArray<string> OLD_MARKS = [":true", "_0", "@0"];

    /// <param name="occasion">What makes it news again, such as a time or a name; with an empty one there is nothing to tell.</param>
    public static bool IsNew(string subject, string occasion) => occasion != "" && !Holds(KeyOf(subject), occasion) && !Holds(subject, occasion);

    public static void Note(string subject, string occasion)
    {
        Settings.Set(KeyOf(subject), occasion);
        Settings.Save();
    }

    /// <summary>For what is told at once.</summary>
    /// <returns>It was news.</returns>
    public static bool NoteIfNew(string subject, string occasion)
    {
        if (!IsNew(subject, occasion)) return false;
        Note(subject, occasion);
        return true;
    }

    /// <summary>For developers who want to see it again.</summary>
    public static void Forget(string subject)
    {
        Settings.Delete(KeyOf(subject));
        Settings.Delete(subject);
        Settings.Save();
    }

    static string KeyOf(string subject) => subject + QNetworkClient.Instance?.UserId;

    static bool Holds(string key, string occasion)
    {
        var told = Settings.Text(key);
        return told == occasion || OLD_MARKS.Any(mark => told == occasion + mark);
    }
}
