/*
 * Holds an Amazon sign-in that is read from JSON, and declares two components without members of
 * their own.
 */
namespace Quarnel;

/// <summary>Who has signed in with Amazon.</summary>
public sealed class AmazonUser
{
    public string uid = "", userName = "", email = "", postalCode = "", accessToken = "";

    public static AmazonUser? CreateFromJSON(string jsonString)
    {
        // Only these three kinds of exception become a warning and null; others reach the caller,
        // who must also expect null.
        try { return Json.Read<AmazonUser>(jsonString); }
        catch (Exception e) when (e is FormatException or InvalidCastException or NullReferenceException)
        {
            Log.Warn("Failed to parse jsonString to Amazon user: ");
            return null;
        }
    }
}

public sealed class AmazonCallBack : Component;

public sealed class AmazonManager : Component;
