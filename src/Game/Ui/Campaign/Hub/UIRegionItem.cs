namespace Quarnel;

/// <summary>A chapter's page. The hub has few of them and fills them again and again, so a page keeps the items that it has made.</summary>
public sealed class UIRegionItem : Component
{
    /// <summary>Items of one look, of which each filling takes as many as it needs.</summary>
    sealed class Pool<T>(Template template, Node parent) where T : Component
    {
        readonly List<T> m_items = [];
        int m_taken;

        public T Take()
        {
            if (m_taken == m_items.Count) m_items.Add(template.Make(parent).Get<T>()!);
            var item = m_items[m_taken];
            m_taken++;
            item.Show(true);
            return item;
        }

        /// <summary>Ends a filling.</summary>
        public void HideRest()
        {
            for (var i = m_taken; i < m_items.Count; i++) m_items[i].Show(false);
            m_taken = 0;
        }
    }

    /// <summary>The whole picture in canvas units. A screen of any usual shape shows a part of it, and always at this scale.</summary>
    static readonly Vector2 PICTURE = new(3200, 1920);

    public Label regionName = null!, lockedLevel = null!;
    public Picture regionMap = null!;
    public Node lockedRoot = null!, nodeRoot = null!;
    public Template nodeTemplate = null!, bossNodeTemplate = null!;
    public Template entranceTemplate = null!, entranceBossTemplate = null!, entranceWorldBossTemplate = null!;

    public UIRegionDetailInfo? regionDetailInfo { get; private set; }

    Pool<UIRegionNodeItem> Stops => field ??= new(nodeTemplate, nodeRoot);
    Pool<UIRegionNodeItem> BossStops => field ??= new(bossNodeTemplate, nodeRoot);
    Pool<UIRegionEntranceItem> Entrances => field ??= new(entranceTemplate, nodeRoot);
    Pool<UIRegionEntranceItem> BossEntrances => field ??= new(entranceBossTemplate, nodeRoot);
    Pool<UIRegionEntranceItem> WorldBossEntrances => field ??= new(entranceWorldBossTemplate, nodeRoot);

    /// <param name="timeUpFunc">Called when the clock of an entrance has run out.</param>
    public void SetContent(UIRegionDetailInfo regionInfo, NodePosPreSet nodePosPreSet, IRegionEntranceInfoProvider? entranceInfoProvider,
        Action<UIEntranceType> timeUpFunc)
    {
        regionDetailInfo = regionInfo;
        lockedRoot.Active = regionInfo.unlockedLv > 0;
        lockedLevel.Text = UIUtility.Format(UIUtility.GetLocal("CAMPAIGN/OPENS_AT_LEVEL"), regionInfo.unlockedLv);
        regionName.Text = UIUtility.GetLocal(regionInfo.regionNameTag);
        UIUtility.SetImage(regionMap, regionInfo.regionMap, "missing_texture");
        SetCurRegionNodeContent(regionInfo, nodePosPreSet);
        if (entranceInfoProvider is not null) SetEntrances(regionInfo.regionId, nodePosPreSet, entranceInfoProvider, timeUpFunc);
    }

    protected override void OnLateFrame()
    {
        var share = new Vector2(regionMap.Width, regionMap.Height) / PICTURE;
        var zoom = Math.Max(1, Math.Max(share.X, share.Y));
        var seen = share / zoom;
        var cut = new Rect((1 - seen.X) / 2, (1 - seen.Y) / 2, seen.X, seen.Y);
        if (regionMap.Cut == cut) return;
        regionMap.Cut = cut;
        nodeRoot.LocalScale = new(zoom, zoom, 1);
    }

    void SetCurRegionNodeContent(UIRegionDetailInfo regionInfo, NodePosPreSet preset)
    {
        foreach (var (node, place) in regionInfo.nodeList.Zip(preset.nodeList))
        {
            var item = (node.IsBossNode ? BossStops : Stops).Take();
            item.Node.LocalPosition = place;
            item.SetContent(node, GiftAngle(place, preset.nodeList));
        }
        Stops.HideRest();
        BossStops.HideRest();
    }

    /// <summary>Above the stop, unless the stars and the name of the next one lie there; then beside it, on the side to which the road turns.</summary>
    static float GiftAngle(Vector3 place, List<Vector3> stops)
    {
        foreach (var stop in stops)
            if (Math.Abs(stop.X - place.X) < 100 && stop.Y - place.Y is > 0 and < 300) return stop.X > place.X ? -90 : 90;
        return 0;
    }

    void SetEntrances(int region, NodePosPreSet preset, IRegionEntranceInfoProvider provider, Action<UIEntranceType> timeUpFunc)
    {
        foreach (var marker in preset.entranceList)
        {
            if (provider.GetRegionEntranceItemInfo(marker.entranceType, region) is not { } entrance) continue;
            var item = PoolFor(marker.entranceType).Take();
            item.SetContent(entrance, region);
            item.timeEndFunc = timeUpFunc;
            item.Node.LocalPosition = marker.place;
        }
        Entrances.HideRest();
        BossEntrances.HideRest();
        WorldBossEntrances.HideRest();
    }

    Pool<UIRegionEntranceItem> PoolFor(UIEntranceType type) => type switch
    {
        UIEntranceType.WorldBoss => WorldBossEntrances,
        UIEntranceType.AllianceMiniBoss or UIEntranceType.RandomDungeon => BossEntrances,
        UIEntranceType.HiddenTreasure or UIEntranceType.MiniEventEncounter => BossEntrances,
        _ => Entrances,
    };
}
