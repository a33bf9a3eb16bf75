namespace Quarnel;

/// <summary>Takes links that the system hands to the game, by the name of its node.</summary>
public sealed class DeepLinkListener : Component
{
    public const string OBJ_NAME = "DeepLinkListener";

    public static void Init()
    {
        var holder = Scene.Find(OBJ_NAME) ?? Node.Kept(OBJ_NAME);
        holder.GetOrAdd<DeepLinkListener>();
    }

    public void HandleDeepLink(string param) => Log.Info(param);
}
