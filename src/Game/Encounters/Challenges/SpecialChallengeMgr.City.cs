/*
 * Places the next floor's boss in the town as a figure that opens the challenge when selected,
 * with a hint effect beside it. The setup parameters come through RegistCityTroop and the finished
 * node through SetHeroObj; both go on to HandleOnLoadingEnd, which creates the figure or starts
 * the hint. Parameters, node and effect are kept in the shared state S.
 */
namespace Quarnel;

/// <summary>Where the stair is no offer at the side of the screen, its keeper walks about in the town.</summary>
public sealed partial class SpecialChallengeMgr
{
    const string CITY = "City", KIND = "SpecialChallenge";

    /// <summary>Who waits on the next floor.</summary>
    public static HeroDef? BossHeroDef
    {
        get
        {
            if (GetMySpecialChallengeTier() is not { } tier) return null;
            var enemies = Encounters.Instance.GetEncounterData(tier.campaignId);
            // The last boss in the list, or the first enemy if none is marked as boss.
            var boss = enemies.FindLast(static enemy => enemy.IsBoss) ?? enemies.FirstOrDefault();
            return HeroMgr.GetDef(boss?.UnitId);
        }
    }

    public static string? BossModel => BossHeroDef?.GetModel(1, 0, 0);

    public static void RegistCityTroop(CityTroopVisual.SetupSelectedParam param)
    {
        S.s_citySetupParam = param;
        HandleOnLoadingEnd(CITY);
    }

    public static void SetHeroObj(Node obj, CityTroopVisual.SetupParam param)
    {
        S.s_cityHeroObj = obj;
        if (CityTroopVisual.Instance is { IsLive: true }) HandleOnLoadingEnd(CITY);
    }

    public static void HandleOnLoadingEnd(string str)
    {
        if (ShowInTopLeft) return;
        if (!str.Contains(CITY, StringComparison.Ordinal))
        {
            KillHintFx();
            return;
        }
        CreateCityHero();
        // CreateCityHero need not leave a node behind at once; when SetHeroObj delivers it, this
        // method runs again and the hint can start.
        if (challenge is not { refreshLeftTimeSpecified: true } && S.s_cityHeroObj != null) ShowHintFX();
    }

    public static bool CreateCityHero()
    {
        if (IsEnd)
        {
            DestroyCityHero();
            return false;
        }
        var model = BossModel;
        // False means that nothing was created, here for want of parameters or a model.
        if (S.s_citySetupParam is not { } setup || model is null) return false;
        if (S.s_cityHeroObj != null)
        {
            // setup.character still holds the model of the last creation, so the same boss is left
            // standing and only a changed one is replaced.
            if (setup.character == model) return false;
            DestroyCityHero();
        }
        setup.character = model;
        setup.OnSelected = static _ =>
        {
            OpenSpecialChallenge();
            ManorMgr.Instance.ResetSelection();
        };
        setup.localScaleAdd = Vector3.One;
        setup.colliderCenter = new(0, 0.5f, 0);
        setup.colliderSize = Vector3.One;
        setup.strategy = CharacterLoader.AssetStrategy.Wait;
        CityTroopVisual.Instance?.CreateCharacter(setup);
        return true;
    }

    public static void DestroyCityHero()
    {
        if (S.s_cityHeroObj != null) Node.Destroy(S.s_cityHeroObj);
        S.s_cityHeroObj = null;
        KillHintFx();
    }

    static void ShowHintFX()
    {
        if (!CanRefresh) return;
        // m_hintFx holds a single effect; starting another without stopping the first would lose
        // the handle to it.
        KillHintFx();
        S.m_hintFx = CityTroopVisualPoint.PlayHint(KIND);
    }

    static void KillHintFx()
    {
        if (S.m_hintFx is { } effect) FXMgr.StopFX(effect);
        S.m_hintFx = null;
    }
}
