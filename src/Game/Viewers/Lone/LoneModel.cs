namespace Quarnel;

/// <summary>The one battle model of a viewer. While it loads, other wishes are dropped.</summary>
sealed class LoneModel(Component owner, Action<Node> place)
{
    Node? m_character;

    public string Name { get; private set; } = "";
    public Node? Character => m_character.OrNone();
    public bool IsLoading { get; private set; }

    public bool Takes(string name) => !IsLoading && (Character is null || Name != name);

    public void Load(string name, string? awakeningType = null)
    {
        Unload();
        Name = name;
        IsLoading = CharacterLoader.BeginLoad(name, CharacterDef.LoadType.Combat, OnHeroLoaded, null, unloadAssets: true, awakeningType,
            CharacterLoader.AssetStrategy.Null) is not null;
    }

    public void Unload()
    {
        if (Character is null) return;
        CharacterDef.Unload(m_character);
        m_character = null;
        Name = "";
    }

    void OnHeroLoaded(Node? model, object? passby, bool isPlaceholder)
    {
        IsLoading = false;
        if (owner == null) Node.Destroy(model);
        if (owner == null || model == null) return;
        m_character = model;
        model.SetLayer(owner.Node.Layer);
        CharacterDef.SetDyeColor(model, ViewerKit.TroopColor);      // it may come from a battle, in the colour of a foe
        place(model);
    }
}
