namespace Quarnel;

/// <summary>A code in a text that shows as a small picture.</summary>
public sealed class EmojiVO(AtlasSprite sprite)
{
    public string spriteName => sprite.Name;

    /// <summary>What stands in the text.</summary>
    public string sequence => $"[{sprite.Name}]";
}

/// <summary>Teaches texts the carved faces of the chat and the signs of buffs.</summary>
public sealed class UIEmojiLoader : Component
{
    sealed class Shared { public List<EmojiVO> m_emojis = [], m_abilityBuffIcons = []; }

    static Shared S => World.State<Shared>();

    /// <summary>Pictures that come with the program, each with a table of what lies where.</summary>
    public string emojisAtlas = "emoji", abilityBuffAtlas = "buffs";

    public static List<EmojiVO> GetAllEmojis(bool isChatEmoji) => isChatEmoji ? S.m_emojis : S.m_abilityBuffIcons;

    protected override void OnCreated()
    {
        if (Load(emojisAtlas) is { } faces) S.m_emojis = faces;
        if (Load(abilityBuffAtlas) is { } buffs) S.m_abilityBuffIcons = buffs;
    }

    /// <summary>None for a missing or empty atlas, which leaves everything as it was.</summary>
    static List<EmojiVO>? Load(string name)
    {
        if ((Atlases.All.FirstOrDefault(atlas => atlas.Name == name) ?? Read(name)) is not { Sprites.Count: > 0 } atlas) return null;
        Markup.AddEmoji(atlas);
        return [.. atlas.Sprites.Select(static sprite => new EmojiVO(sprite))];
    }

    static Atlas? Read(string name)
    {
        if (BuiltIn.Load<Texture>(name) is not { } texture || BuiltIn.Load<TextAsset>(name) is not { } table) return null;
        var atlas = new Atlas(texture, table.Text);
        Atlases.Add(atlas);
        return atlas;
    }
}
