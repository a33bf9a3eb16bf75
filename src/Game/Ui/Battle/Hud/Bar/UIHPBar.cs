/*
 * Draws health and shield as shares of their common total, with a third bar that trails behind
 * after a heavy loss. SetHP returns at once when its values are unchanged; otherwise it moves the
 * bars, decides about the drain, and lays the marks again if the total changed. Clear belongs
 * between two units, since SetHP judges each call against the values stored by the last. Whether
 * marks are unified is one switch shared by all bars.
 */
namespace Quarnel;

/// <summary>Health, the shield beyond it, and what a heavy hit has just taken, which drains away. Marks make bars comparable.</summary>
public sealed class UIHPBar : Component
{
    public sealed class MeterConfig
    {
        public string name = "";
        public Sprite? sprite;
        public UIHPBarMeterMarkerConfig? markerCfg;
    }

    sealed class Shared { public bool s_unifiedHPBarEnabled = true; }
    static Shared S => World.State<Shared>();

    const string DRAIN = "HPReduce";
    /// <summary>
    /// The timeout outlasts the default delay and duration together, 0.2 + 1 = 1.2 seconds, so with
    /// these it matters only if a drain has not reported its end.
    /// </summary>
    const float ANIMATION_TIMEOUT = 2, MOST_MARKS = 20;

    public Slider? progressBarCurrent, progressBarExtend, progressBarPrevious;
    public Sprite? background;
    public List<MeterConfig> meters = [];
    public UIHPBarMeterSpriteConfig? spriteCfg;
    public float reductionEffectThreshold = 0.1f, reductionEffectDuration = 1, reductionEffectDelay = 0.2f;
    public Ease reductionEffectEaseType = Ease.CubicInOut;

    /// <summary>
    /// A health of -1 out of 1 makes the first loss negative, so no drain starts. The stored total
    /// is 1 - 1 = 0, so the first real total lays the marks.
    /// </summary>
    int m_current = -1, m_max = 1, m_extend = -1;

    /// <summary>0 while nothing drains.</summary>
    float m_animationExpireTime;

    public bool BackgroundVisible
    {
        get => background is { Node.Active: true };
        set => background.Show(value);
    }

    /// <param name="unifiedHPBarEnabled">All bars of a battle take their marks from its strongest unit.</param>
    public static void Init(bool unifiedHPBarEnabled) => S.s_unifiedHPBarEnabled = unifiedHPBarEnabled;

    /// <summary>Forgets the last unit, so that the next one's first values are no hit and get marks of their own.</summary>
    public void Clear()
    {
        // Without this the last unit's drain would go on moving the trailing bar of the next.
        Tween.Stop(Node, DRAIN);
        m_animationExpireTime = 0;
        m_current = -1;
        m_max = 1;
        m_extend = -1;
    }

    /// <returns>Whether anything changed.</returns>
    public bool SetHP(int current, int max, int extend, bool playAnimation)
    {
        if (current == m_current && max == m_max && extend == m_extend) return false;
        // With 600 of 1000 health and a shield of 200 the total is 1200: the health bar stands at
        // 0.5 and the shield bar ends at about 0.67.
        var total = max + extend;
        var withExtend = (float)(current + extend) / total;
        progressBarCurrent?.Value = (float)current / total;
        if (current > m_current) FlashHealing();
        SetExtendBarVisible(extend > 0);
        progressBarExtend?.Value = withExtend;

        // The loss is a share of full health and leaves the shield out. From 1000 to 850 of 1000
        // is 0.15, which drains at the default threshold; to 950 is 0.05, which does not.
        var lost = (float)((double)m_current / m_max - (double)current / max);
        // A smaller change lets a running drain go on, and moves the trailing bar at once only
        // when none runs or its time is up.
        if (playAnimation && lost >= reductionEffectThreshold) Drain(withExtend);
        else if (m_animationExpireTime <= Clock.Now) EndDrain(withExtend);

        // Compares with the stored values, so it has to come before they are overwritten.
        if (m_max + m_extend != total) UpdateMeters(total);
        m_current = current;
        m_max = max;
        m_extend = extend;
        return true;
    }

    public void SetExtendBarVisible(bool visible) => progressBarExtend?.Filling.Show(visible);

    public void SetPreviousBarVisible(bool visible) => progressBarPrevious?.Filling.Show(visible);

    public void UpdateMeters(int total)
    {
        var used = false;
        // Each meter learns whether an earlier one shows, so that unified marks come from one
        // meter at most.
        foreach (var meter in meters) used = UpdateMeter(meter, total, used);
    }

    void FlashHealing()
    {
        if (progressBarCurrent?.Filling is { } filling) UIUtility.PlayTweener(filling.Node, true);
    }

    void Drain(float to)
    {
        if (progressBarPrevious is null) return;
        SetPreviousBarVisible(true);
        // A second heavy hit replaces the running drain and starts from where the trailing bar has
        // got to.
        Tween.Stop(Node, DRAIN);
        Tween.Value(Node, progressBarPrevious.Value, to, reductionEffectDuration, OnUpdateHPReduceEffect)
            .Named(DRAIN).After(reductionEffectDelay).Eased(reductionEffectEaseType).Then(OnFinishHPReduceEffect);
        m_animationExpireTime = Clock.Now + ANIMATION_TIMEOUT;
    }

    void OnUpdateHPReduceEffect(float value) => progressBarPrevious?.Value = value;

    /// <summary>
    /// Reads the shield bar anew, because smaller changes may have moved it since the drain was
    /// aimed.
    /// </summary>
    void OnFinishHPReduceEffect() => EndDrain((progressBarExtend ?? progressBarPrevious)!.Value);

    void EndDrain(float at)
    {
        m_animationExpireTime = 0;
        SetPreviousBarVisible(false);
        // The next drain starts from this value.
        progressBarPrevious?.Value = at;
    }

    /// <param name="used">An earlier meter shows.</param>
    bool UpdateMeter(MeterConfig meter, int total, bool used)
    {
        if (meter is not { sprite: { } sprite, markerCfg: { } markerCfg } || spriteCfg is null) return used;
        var isUnified = S.s_unifiedHPBarEnabled;
        var reference = isUnified ? CombatMgr.s_maxHp : total;
        // Null means an empty list, so past this line markers[0] exists.
        if (markerCfg.MarkerFor(reference) is not { } marker) return used;
        if (isUnified && (used || markerCfg.markers[0].unitHP > reference))
        {
            sprite.Show(false);
            return used;
        }
        var isShown = marker.unitHP > 0 && total > 0;
        sprite.Show(isShown);
        // A total of 2500 at 1000 a mark gives 2.5 marks; 50000 would give 50 and is held to 20.
        if (isShown) LayMarks(sprite, MathF.Min(total / marker.unitHP, MOST_MARKS), markerCfg.screenPixelMin, spriteCfg);
        return isShown;
    }

    /// <summary>The sprite repeats a tile for each mark, and is stretched to the bar's width.</summary>
    void LayMarks(Sprite sprite, float count, float screenPixelMin, UIHPBarMeterSpriteConfig looks)
    {
        float meterWidth = progressBarCurrent?.Filling?.Width ?? 1;
        var look = looks.SpriteFor(meterWidth / count * Root.PixelsPerUnit, screenPixelMin);
        // For 2.5 marks, a tile size of 16, a multiplier of 1 and a bar 120 wide, the sprite is 40
        // wide and is stretched by 3.
        var width = count * looks.spriteSize * (look?.spriteSizeMultiplier ?? 1);
        sprite.SpriteName = look?.sprite ?? "";
        sprite.Width = (int)MathF.Round(width);
        sprite.Node.LocalScale = new(meterWidth / width, 1, 1);
    }
}
