namespace Quarnel;

public enum HeroLoadHelperState { Invalid, Unloaded, Loading, Loaded }

/// <summary>One model of a viewer, from the request until it is handed over. A request that was replaced never arrives.</summary>
public sealed class HeroViewerLoadHelper
{
    public delegate void LoadCallback(Node model);

    LoadCallback? m_callback;
    Node? m_model;
    CharacterLoader? m_request;
    CharacterDef.LoadType m_loadType;
    string m_awakeningType = "";
    HeroLoadHelperState m_state = HeroLoadHelperState.Unloaded;

    public string ModelName { get; private set; } = "";
    public Node? Model => m_model.OrNone();
    public bool IsLoading => m_state == HeroLoadHelperState.Loading;
    /// <summary>No longer once its model has been destroyed, with the stage's children or in a burst.</summary>
    public bool IsLoaded => m_state == HeroLoadHelperState.Loaded && m_model != null;
    public bool IsStatue => m_loadType == CharacterDef.LoadType.Statue;

    /// <summary>False when it holds that very model.</summary>
    public bool LoadModel(string name, CharacterDef.LoadType loadType, LoadCallback? callback = null, string? awakeningType = null)
    {
        if (IsLoaded && IsAlreadyLoaded(name, loadType, awakeningType)) return false;
        UnloadModel();
        ModelName = name;
        m_loadType = loadType;
        m_callback = callback;
        m_awakeningType = awakeningType ?? "";
        m_request = CharacterLoader.BeginLoad(name, loadType, OnLoaded, null, unloadAssets: true, awakeningType, CharacterLoader.AssetStrategy.Null);
        if (m_request is not null) m_state = HeroLoadHelperState.Loading;
        else
        {
            Log.Warn($"Unable to load character {name}, load type {loadType}");
            Reset();
        }
        return true;
    }

    public bool IsAlreadyLoaded(string name, CharacterDef.LoadType loadType, string? awakeningType = null) =>
        (IsLoading || IsLoaded) && ModelName != "" && ModelName == name && m_loadType == loadType && m_awakeningType == (awakeningType ?? "");

    public void UpdateLoadType(CharacterDef.LoadType loadType) => m_loadType = loadType;

    public void Reset()
    {
        m_request.OrNone()?.Cancel();
        m_request = null;
        ModelName = "";
        m_awakeningType = "";
        m_loadType = CharacterDef.LoadType.Invalid;
        m_state = HeroLoadHelperState.Unloaded;
    }

    /// <summary>The model is the caller's from now on.</summary>
    public Node? ReleaseModel()
    {
        var model = Model;
        m_model = null;
        Reset();
        return model;
    }

    public void DestroyModel() => Node.DestroyNow(ReleaseModel());

    /// <summary>Gives the model back to the cache.</summary>
    public void UnloadModel() => CharacterDef.Unload(ReleaseModel());

    void OnLoaded(Node? model, object? passby, bool isPlaceholder)
    {
        m_request = null;
        if (model == null)
        {
            Reset();
            return;
        }
        m_model = model;
        model.Active = false;
        model.Keep();       // it may wait for a summon, on no stage
        m_state = HeroLoadHelperState.Loaded;
        m_callback?.Invoke(model);
    }
}
