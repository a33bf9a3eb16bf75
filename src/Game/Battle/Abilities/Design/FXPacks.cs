namespace Quarnel;

static class FXPacks
{
    /// <summary>
    /// An empty pack where none is named or found; null while the bundle of a registered one does not yield it.
    /// </summary>
    public static T? Load<T>(string packName, string notFound, string owner) where T : DataAsset, new()
    {
        if (packName == "") return new();
        if (ResourceMgr.GetAssetInfo(packName, typeof(T)) is { } info)
            return ResourceMgr.Load(info.bundle, info.name, typeof(T)) as T;
        if (ResourceMgr.Load(CommonDef.AB_FXS, packName, typeof(T)) is T pack) return pack;
        Log.Warn($"{notFound}{owner}.  Empty FX Pack created.");
        return new();
    }
}
