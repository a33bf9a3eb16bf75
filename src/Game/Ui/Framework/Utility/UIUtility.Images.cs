/*
 * Shows pictures by name on two kinds of widget: a Sprite, which can only show what its atlas
 * holds, and a Picture, which takes a texture. The SetImage overloads find the widget and pass on
 * to SetSprite or SetTexture. Their answer tells whether the named picture was found, so it is
 * false even when a default stands in.
 */
namespace Quarnel;

public static partial class UIUtility
{
    /// <summary>
    /// A missing sprite, a missing atlas and an empty name all answer false, so callers need not
    /// check them first.
    /// </summary>
    public static bool IsSpriteIconExist(Sprite? sprite, string? spriteName) =>
        sprite.OrNone()?.Atlas.OrNone() is { } atlas && !string.IsNullOrEmpty(spriteName) && atlas.Find(spriteName) is not null;

    public static bool SetSprite(Sprite? sprite, string? spriteName, string? defaultName = null)
    {
        if (sprite == null || sprite.Atlas == null) return false;
        if (IsSpriteIconExist(sprite, spriteName))
        {
            sprite.SpriteName = spriteName!;
            return true;
        }
        // The default is not looked up in the atlas. Without one the sprite keeps the picture it
        // had.
        if (!string.IsNullOrEmpty(defaultName)) sprite.SpriteName = defaultName;
        Lack.Note("sprite", spriteName);
        Log.Info($"UIUtility.SetSprite() spriteName:{spriteName} not exist!");
        return false;
    }

    /// <summary>Shows a picture by its name on whatever shows pictures there: a sprite's atlas or a texture of its own.</summary>
    public static bool SetImage(Node? transform, string? name, string? defaultName = ICON_UNKNOWN, bool placeholderAutoReplacement = false)
    {
        if (transform == null)
        {
            Log.Warn($"Failted to SetImage: transform is null when try to set \"{name}\"!");
            return false;
        }
        // On a node with both widgets the sprite wins, and placeholderAutoReplacement then plays
        // no part.
        if (transform.Get<Sprite>() is { } sprite) return SetSprite(sprite, name, defaultName);
        if (transform.Get<Picture>() is { } picture) return SetTexture(picture, name, defaultName, placeholderAutoReplacement);
        Log.Warn($"Failted to SetImage: no sprite or texture widget on \"{transform.Name}\" when try to set \"{name}\"!");
        return false;
    }

    /// <summary>
    /// Passes no default, so a picture that is not found leaves the old one showing.
    /// </summary>
    public static bool SetImage(Node? transform, string? name, bool placeholderAutoReplacement) => SetImage(transform, name, null, placeholderAutoReplacement);

    public static bool SetImage(Sprite? sprite, string? name, string? defaultName = ICON_UNKNOWN, bool placeholderAutoReplacement = false) =>
        sprite != null ? SetSprite(sprite, name, defaultName) : WarnOfNoWidget(name);

    public static bool SetImage(Picture? picture, string? name, string? defaultName = ICON_UNKNOWN, bool placeholderAutoReplacement = false) =>
        picture != null ? SetTexture(picture, name, defaultName, placeholderAutoReplacement) : WarnOfNoWidget(name);

    /// <summary>Takes the sprite if the atlas has the picture, else the texture.</summary>
    /// <param name="disableAnother">Hides the one that is not used.</param>
    public static void AutoSetImage(string? name, Sprite? sprite, Picture? picture, bool disableAnother)
    {
        // Asking first keeps SetSprite from noting a lack when the picture is merely a texture.
        var isSprite = IsSpriteIconExist(sprite, name) && SetSprite(sprite, name, "");
        // A placeholder counts as found here, and it is not replaced by itself once the real
        // texture arrives.
        var isPicture = !isSprite && picture != null && IsTextureIconExist(name) && SetTexture(picture, name, "", false);
        Show(sprite, isSprite);
        Show(picture, isPicture);

        void Show(Widget? widget, bool isUsed)
        {
            // The used widget is switched on in either case. The unused one keeps its state unless
            // disableAnother is set; if neither has the picture, both are then hidden.
            if (widget != null && (isUsed || disableAnother)) widget.Node.Active = isUsed;
        }
    }

    /// <summary>An empty name hides the picture.</summary>
    public static bool SetColorImage(Node? transform, string? name, Vector4 color)
    {
        if (transform == null)
        {
            Log.Warn($"Failted to SetColorImage: transform is null when try to set \"{name}\"!");
            return false;
        }
        transform.Active = !string.IsNullOrEmpty(name);
        // Hiding counts as success, and so does a node without a sprite, which is left uncoloured.
        if (!transform.Active || transform.Get<Sprite>() is not { } sprite) return true;
        if (!SetSprite(sprite, name)) return false;
        sprite.Color = color;
        return true;
    }

    static bool WarnOfNoWidget(string? name)
    {
        Log.Warn($"Failted to SetImage: no sprite or texture widget when try to set \"{name}\"!");
        return false;
    }
}
