/*
 * Loads one character model through CharacterLoader and fits it into the anchor. If a placeholder
 * comes first, it listens for the progress of the character's bundle and loads again when that
 * bundle is reported. onInitFinish is raised for each arrival, so a listener may hear it twice,
 * and with nulls after a failure. The anchor must be set before the model arrives, and whoever
 * owns the object must call Drop.
 */
namespace Quarnel;

/// <summary>One model in its anchor. A stand-in gives way to the real one when its bundle has come.</summary>
public sealed class StatueCtrl(string characterStatueLoadId, string? characterStatueAwakeningType)
{
    /// <summary>The size of a living figure on the board.</summary>
    public const float FIGURE_SCALE = 0.4f;

    public Node? anchor;
    /// <summary>
    /// loaded means that the loader has answered, not that a model stands there: it is set after a
    /// failure too, so that the owner does not wait or try again.
    /// </summary>
    public bool loaded, matSet;
    public float scale = 1;
    public bool keepsPlaceholder;

    CharacterDef.LoadType loadType;
    CharacterLoader? m_loader;
    string? m_characterBundle;
    Node? m_loadedObject;

    public event Action<Node?, object?>? onInitFinish;

    public string Model => characterStatueLoadId;

    public void Load(CharacterDef.LoadType type)
    {
        // Kept for the second load, which the arrival of the bundle starts.
        loadType = type;
        m_loader = CharacterLoader.BeginLoad(characterStatueLoadId, loadType, OnInitFinish, null, false,
            characterStatueAwakeningType, CharacterLoader.AssetStrategy.Placeholder);
    }

    /// <summary>Takes the model away, also one that is still on its way.</summary>
    public void Drop()
    {
        m_loader.OrNone()?.Cancel();
        // Without this, a bundle that arrives later would load a model for a statue already taken
        // away.
        UnregisterProgressChanged();
        Node.Destroy(m_loadedObject);
    }

    void OnInitFinish(Node? asset, object? passby, bool isPlaceholder)
    {
        loaded = true;
        if (asset == null || anchor == null)
        {
            Log.Warn(asset == null
                ? "Chararcter loader system not provide correct init end object in pve statue."
                : "anchor lost,  init end object in pve statue.");
            // With the anchor gone the model has no place, so it is destroyed rather than left
            // loose in the scene.
            Node.Destroy(asset);
            onInitFinish?.Invoke(null, null);
            return;
        }
        // Here the placeholder goes, once its replacement is in hand, so the anchor is not empty
        // in between.
        Node.Destroy(m_loadedObject);
        m_loadedObject = asset;
        // The parent is set first, because the scale, position and rotation that follow are
        // relative to the anchor.
        asset.SetParent(anchor, keepWorld: false);
        asset.LocalScale = new(scale);
        asset.LocalPosition = Vector3.Zero;
        asset.LocalRotation = Quaternion.Identity;
        onInitFinish?.Invoke(asset, passby);
        if (!isPlaceholder || keepsPlaceholder) return;
        m_characterBundle = QUtility.GetCharacterAssetBundleName(characterStatueLoadId);
        // Removing before adding keeps a single subscription, even if a placeholder arrives twice.
        UnregisterProgressChanged();
        ResourceMgr.OnProgressChanged += HandleResourceMgrProgressChanged;
    }

    void HandleResourceMgrProgressChanged(string? bundle)
    {
        if (m_characterBundle is null || m_characterBundle != bundle) return;
        // Unsubscribed before loading, since that load may bring a placeholder again and subscribe
        // anew.
        UnregisterProgressChanged();
        Load(loadType);
    }

    void UnregisterProgressChanged() => ResourceMgr.OnProgressChanged -= HandleResourceMgrProgressChanged;
}
