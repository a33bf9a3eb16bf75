/*
 * Turns one configured place into a request for one figure. While enabled it listens to
 * CityTroopVisual.onVisualStart, and CreateCityTroop then hands its request to CityTroopVisual or,
 * for challenges and merchants, registers it with their manager. A place for a player's hero goes
 * through the defending team and takes the first hero who fits and is not taken. The taken ids and
 * the team list are shared between the places, which is what keeps a hero from appearing twice.
 */
namespace Quarnel;

/// <summary>One place among the city's people, and who may have it.</summary>
public sealed class CityTroopVisualCfg : Component
{
    public enum Type { PlayerHero, Special, DailyChallenge, SpecialChallenge, ScheduledMerchant }

    enum State { Init, Started, Created }

    const float DELAY_STEP = 0.05f;

    sealed class Shared { public List<string> s_playerHeroes = []; public List<string>? s_suggestHeroQueue; public int m_totalCount; }

    static Shared S => World.State<Shared>();

    public int priority;
    public Type cfg_type;
    public float move_spd;

    /// <summary>Comes when the player has no hero for the place.</summary>
    public string speical_model = "";

    public string tag_param = "";
    public UnitType unit_type;
    public float delay = 3;

    State m_state;
    bool m_needCreate;

    public static int TotalCount => S.m_totalCount;

    /// <summary>
    /// Leaves m_totalCount alone: OnCreated has built it up, and CityTroopVisual.Reset reads it
    /// right after this call. The team list is null rather than empty so that the next
    /// GetSuggestQueue reads the team afresh.
    /// </summary>
    public static void Reset() => (S.s_playerHeroes, S.s_suggestHeroQueue) = ([], null);

    /// <summary>The heroes who defend the town, by their ids.</summary>
    public static List<string> GetSuggestQueue() => S.s_suggestHeroQueue ??= PlayerMgr.GetLocalPlayer()?.GetDefendTeam()?.ConvertAll(static hero => hero.HeroId) ?? [];

    /// <summary>False for one who is walking about already.</summary>
    public static bool PlayerHeroRegister(string id)
    {
        // A true answer also claims the id until the next Reset, so ask only when the hero will be
        // used.
        if (S.s_playerHeroes.Contains(id)) return false;
        S.s_playerHeroes.Add(id);
        return true;
    }

    public void CreateCityTroop()
    {
        // A place makes its figure once, as nothing sets m_state back. Without a CityTroopVisual
        // the state is left as it was, so a later start can still succeed.
        if (GameCore.IsQuiting || m_state == State.Created || CityTroopVisual.Instance is not { } people) return;
        m_state = State.Created;
        switch (cfg_type)
        {
            case Type.PlayerHero or Type.Special: people.CreateCharacter(ChooseModel(Request(new(0.5f)))); break;
            case Type.DailyChallenge: DailyChallengeMgr.RegistCityTroop(Request(default, "DailyChallenge")); break;
            case Type.SpecialChallenge: SpecialChallengeMgr.RegistCityTroop(Request(default, "SpecialChallenge")); break;
            case Type.ScheduledMerchant: StoreMgr.RegistCityTroop(Request(default, tag_param)); break;
        }
    }

    public void ScheduleCreate()
    {
        // A place that is not live yet only remembers the wish, and OnFrame repeats the call until
        // it can be scheduled.
        m_needCreate = !IsLive;
        if (!IsLive) return;
        CancelSchedule();
        // Priority spreads the figures out: with the default delay of 3, priority 4 gives 3 + 4 *
        // 0.05 = 3.2.
        Call(nameof(CreateCityTroop), delay + priority * DELAY_STEP);
    }

    public void CancelSchedule() => CancelCalls(nameof(CreateCityTroop));

    protected override void OnCreated() => S.m_totalCount++;
    protected override void OnEnabled() => CityTroopVisual.onVisualStart += OnStart;
    protected override void OnDisabled() => CityTroopVisual.onVisualStart -= OnStart;

    protected override void OnFrame()
    {
        if (m_needCreate) ScheduleCreate();
    }

    void OnStart() => CreateCityTroop();

    CityTroopVisual.SetupSelectedParam Request(Vector3 scaleAdd, string type = "") => new()
    {
        tag = tag_param, type = type, localScaleAdd = scaleAdd, entityParam = new() { target_tag = tag_param, move_speed = move_spd },
    };

    CityTroopVisual.SetupSelectedParam ChooseModel(CityTroopVisual.SetupSelectedParam request)
    {
        // Stays in force if the loop below finds no hero, and is the only model for a place of
        // type Special.
        request.character = speical_model;
        if (cfg_type != Type.PlayerHero) return request;
        foreach (var id in GetSuggestQueue())
        {
            if (HeroMgr.GetUnit(id, false) is not { Def: { } design } hero) continue;
            // The order matters: a hero of the wrong type is skipped before PlayerHeroRegister
            // runs, or he would be claimed by a place that cannot use him. UNIT_NONE accepts every
            // type.
            if (unit_type != UnitType.UNIT_NONE && design.type != unit_type || !PlayerHeroRegister(design.id)) continue;
            request.character = design.GetModel(hero.info!.star, hero.SkinSlot, 0);
            request.awakeningType = hero.AwakeningDisplay;
            break;
        }
        return request;
    }
}
