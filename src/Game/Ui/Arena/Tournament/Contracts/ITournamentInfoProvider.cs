/*
 * The contract through which the tournament panels read state and send the player's decisions. The
 * field view passes it on to the ban and deploy panels, so these need not know who answers.
 */
namespace Quarnel;

/// <summary>The tournament's screen and its panels.</summary>
public interface ITournamentInfoProvider
{
    TournamentGlobalPhase Phase { get; }
    /// <summary>How many heroes one enters with.</summary>
    int MaxApplyCount { get; }
    /// <summary>Seconds.</summary>
    int GetApplyRemainingTime();
    int GetParticipantsCount();
    bool HasApply();
    bool SendApply();
    void SendUpdate(Action<ErrorCode>? answered = null);
    void SendFieldDetail();
    void SendBanReady();
    void SendDeployReady();
    void SendRewards();
    List<UIBattlePlayerHeroInfo>? GetApplyHeroes();
    List<UIBattlePlayerHeroInfo> GetReserveHeros();
    List<UIBattlePlayerHeroInfo>? GetSelectedHeroes();
    TournamentParticipant? GetPersonInfo();
    bool SwapHero(List<string>? heroIds);
    bool HeroSelected(string id);
    bool HeroBanSelected(string id);
    event Action<string, bool>? onHeroSelectedChanged;
    /// <summary>
    /// Carries the ids of the banned heroes, from which the ban panel redraws its marks and
    /// buttons.
    /// </summary>
    event Action<List<string>>? onHeroBanChanged;
    UITournamentFieldInfo GetTournamentFieldInfo();
    List<TournamentBattle>? GetReplayBattle();
    bool ShowReplayButton { get; }
    /// <summary>
    /// The deploy panel passes 1 or 2, counting its defences from one.
    /// </summary>
    bool EditDefendTeam(int slot);
}
