/*
 * Puts the visitor's figure into the town and takes it away again. RegistCityTroop hands over the
 * set-up of his spot, CreateCityHero writes the boss's model into it and asks the town for the
 * character, and SetDailyChallengeHeroObj receives the node and has the hint played. The set-up
 * and the node are shared state of the world, while the hint, the retry and the time of the last
 * request belong to the manager.
 */
using static Quarnel.DailyChallengeMgr.DailyChallengeState;

namespace Quarnel;

/// <summary>While he is there, the visitor walks about in the town.</summary>
public sealed partial class DailyChallengeMgr
{
    const float CREARE_HERO_MAX_TIME = 5, CITY_CHECK_SECONDS = 0.8f;
    const string KIND = "DailyChallenge";

    /// <summary>
    /// When a figure was last asked for; zero leaves the way free for a new request.
    /// </summary>
    float m_lastCreatHeroTime;
    InvokerEntry? m_invokeUpdateCityHero;
    IFXInstance? m_dailyChallengeHintFx;

    public static bool IsHeroShow => S.s_cityHeroObj != null;

    /// <summary>His figure; none while he is away.</summary>
    public string? BossHeroModel
    {
        get
        {
            // Progressing implies that there is a challenge, which the code below relies on.
            if (CurrentState != Progressing) return null;
            if (MgrResDailyChallenge.GetResDailyChallenge(m_challenge!.challengeId) is not { } row)
            {
                Log.Warn("[BossHeroModel] Can't find Res Daily Challange. The challenge Id is " + m_challenge.challengeId);
                return null;
            }
            var enemies = Encounters.Instance.GetEncounterData(row.campaignId);
            if (enemies.Count == 0) return null;
            // FindLastIndex gives -1 when no enemy is a boss; the first enemy then stands in.
            var boss = Math.Max(0, enemies.FindLastIndex(static enemy => enemy.IsBoss));
            // The realm's heroes match the encounter's by position. Beyond the end of their list
            // one star is taken.
            return HeroMgr.GetDef(enemies[boss].UnitId)?.GetModel(m_challenge.heros.ElementAtOrDefault(boss)?.star ?? 1, 0, 0);
        }
    }

    static CityTroopVisual? City => CityTroopVisual.Instance is { IsLive: true } city ? city : null;

    public static void RegistCityTroop(CityTroopVisual.SetupSelectedParam param)
    {
        S.s_citySetupParam = param;
        Own?.UpdateCityHero();
    }

    public static void SetDailyChallengeHeroObj(Node? obj, CityTroopVisual.SetupParam? param)
    {
        S.s_cityHeroObj = obj;
        // The hint is for the character last asked for; a node that arrives for another one is
        // kept without it.
        if (param is not null && param.character == S.s_citySetupParam?.character) Own?.OnHeroModelLoaded();
    }

    public void UpdateCityHero()
    {
        // The figure has arrived, so the waiting time ends and another model may be asked for at
        // once.
        if (IsHeroShow) m_lastCreatHeroTime = 0;
        if (CurrentState == Progressing) CreateCityHero();
        else OnDailyChallengeNotProgress();
    }

    /// <summary>
    /// Loading takes time, and this keeps a second request from doubling the figure. Asked for at
    /// second 100, another is refused up to and including 105.
    /// </summary>
    public static bool CanHeroCreate(float lastCreateHeroTime) =>
        lastCreateHeroTime <= 0 || QUtility.realtimeSinceStartup - lastCreateHeroTime > CREARE_HERO_MAX_TIME;

    /// <summary>
    /// True just when the town has been asked for a new figure.
    /// </summary>
    public bool CreateCityHero()
    {
        if (!CanHeroCreate(m_lastCreatHeroTime) || S.s_citySetupParam is not { } setup) return false;
        var model = BossHeroModel;
        if (City is not { } city)
        {
            // Without a live town a wrong figure is still removed; the right one has to wait for
            // the retry.
            if (IsHeroShow && setup.character != model) OnDailyChallengeNotProgress();
            InvokeUpdateCityHero();
            return false;
        }
        if (IsHeroShow)
        {
            // The figure that stands there is already the right one.
            if (setup.character == model) return false;
            OnDailyChallengeNotProgress();
        }
        if (model is null) return false;
        // The set-up is shared, so this also records which model was asked for, and later calls
        // compare with it.
        setup.character = model;
        setup.OnSelected = static _ =>
        {
            OpenMyDailyChallenge();
            ManorMgr.Instance.ResetSelection();
        };
        setup.localScaleAdd = Vector3.One;
        setup.colliderCenter = new(0, 1, 0);
        setup.colliderSize = new(1, 2, 1);
        setup.strategy = CharacterLoader.AssetStrategy.Wait;
        city.CreateCharacter(setup);
        m_lastCreatHeroTime = QUtility.realtimeSinceStartup;
        return true;
    }

    /// <summary>Tries again and again until the town is on the screen.</summary>
    public void InvokeUpdateCityHero()
    {
        // Cancelling first keeps a single retry pending, however often this is called.
        Invoker.Instance.CancelInvoke(m_invokeUpdateCityHero);
        if (City is not null) UpdateCityHero();
        else m_invokeUpdateCityHero = Invoker.Instance.Invoke(InvokeUpdateCityHero, CITY_CHECK_SECONDS);
    }

    public void OnHeroModelLoaded()
    {
        if (City is not null) ShowHintFX();
    }

    public void OnDailyChallengeNotProgress()
    {
        if (IsHeroShow) Node.Destroy(S.s_cityHeroObj);
        KillHintFx();
        // Clearing the node makes IsHeroShow false, so a new figure can be made.
        S.s_cityHeroObj = null;
    }

    public void ShowHintFX()
    {
        // The field holds one effect; an old one not stopped here could no longer be reached.
        KillHintFx();
        m_dailyChallengeHintFx = CityTroopVisualPoint.PlayHint(KIND);
    }

    public void KillHintFx()
    {
        if (m_dailyChallengeHintFx is null) return;
        FXMgr.StopFX(m_dailyChallengeHintFx);
        m_dailyChallengeHintFx = null;
    }

    void HandleOnLoadingEnd(string str)
    {
        if (Own != this) return;        // one of a game before the restart
        var isCity = str.Contains("City", StringComparison.Ordinal);
        // The hint is hidden outside the city and shown again on return.
        m_dailyChallengeHintFx?.SceneObject.Show(isCity);
        if (isCity) UpdateCityHero();
    }
}
