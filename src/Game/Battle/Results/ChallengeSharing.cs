/*
 * Decides whether and with which words a finished challenge is made known. ShareDaily passes a
 * daily challenge to DailyChallengeMgr and may also announce the player's own one to the world
 * chat; ShareSpecial announces just those victories that SpecialChallengeMgr finds unbelievable.
 * Both take the challenge's power from the provider last used and show it cut to thousands.
 */
namespace Quarnel;

/// <summary>Tells the chat of a challenge that was fought against the odds.</summary>
static class ChallengeSharing
{
    public static void ShareDaily(long battleId, Player player, MsgCombatEndRsp result)
    {
        var config = GameCore.Configuration;
        // Stays 0 when there is no last provider, because the conditional call is then skipped.
        var challengePower = 0;
        DailyChallengeProvider.s_lastDailyChallengeProvider?.GetArmyHeros(out challengePower);
        var ownPower = BattleOutcome.Armies.Where(army => army.Team == Team.TEAM_FRIEND).Sum(BattleOutcome.PowerOf);
        var prefix = PrefixFor(player.level, ownPower, challengePower);
        var power = InThousands(challengePower);
        // A reply that names an owner is shared under the owner's name, level and id, with the
        // earned prefix. The player's own challenge goes out with a configured prefix instead, and
        // the earned one just decides about the announcement below.
        if (result.challengeOwnerNameSpecified)
        {
            DailyChallengeMgr.DailyChallengeShare($"{battleId}", result.challengeOwnerName, result.challengeId, result.challengeOwnerLevel,
                result.challengeOwnerId, prefix, power);
            return;
        }
        DailyChallengeMgr.DailyChallengeShare($"{battleId}", player.name, result.challengeId, player.level, player.m_userId,
            config.GetInt("DailyChallengeSelfCompleteSharePrefix", 99), power);
        if (prefix >= 1 && prefix <= config.GetInt("DailyChallengeShareOwnLimitParam", 1))
            Announce("instant_replay", battleId, (int)BattleMode.BATTLE_MODE_DAILY_CHALLENGE, result.challengeId, player.name, player.level, prefix, power);
    }

    public static void ShareSpecial(long battleId, Player player, MsgCombatEndRsp result)
    {
        if (result is not { result: CombatResult.CombatResult_Victory, difficultySpecified: true, difficulty: var difficulty }) return;
        if (!SpecialChallengeMgr.IsUnbelievebleVictory(difficulty)) return;
        var power = 0;
        SpecialChallengeProvider.m_lastSpecialChallengeProvider?.GetArmyHeros(out power);
        Announce("special_challenge", battleId, (int)BattleMode.BATTLE_MODE_SPECIAL_CHALLENGE, player.name, player.level,
            SpecialChallengeMgr.GetCurrentTier(difficulty), InThousands(power), (int)difficulty, result.challengeId);
    }

    /// <summary>Which word of praise the odds have earned, from 1, the highest. Zero is none.</summary>
    static int PrefixFor(int level, int ownPower, int challengePower)
    {
        static float Setting(string name) => GameCore.Configuration.GetFloat("DailyChallengeShare" + name, 0);

        // With LevelParam1 50, LevelParam2 100 and LevelParam3 1, level 30 gives 1 + 0.2 = 1.2. If
        // Offset is 0 and Prefix1 is 1.5, an own power of 10000 then needs a challenge of at least
        // 18000 for prefix 1.
        var levelFactor = Setting("LevelParam3") + MathF.Abs((Setting("LevelParam1") - level) / Setting("LevelParam2"));
        var count = GameCore.Configuration.GetInt("DailyChallengeSharePrefixCount", 0);
        // The first match wins, so the settings must fall from Prefix1 onwards; a later prefix
        // that asks for more than an earlier one could not be reached.
        for (var prefix = 1; prefix <= count; prefix++)
            if (levelFactor * (ownPower * (Setting("Offset") + Setting($"Prefix{prefix}"))) <= challengePower) return prefix;
        return 0;
    }

    /// <summary>
    /// Integer division drops the rest: 12999 becomes 12000, and 999 becomes 0.
    /// </summary>
    static string InThousands(int power) => $"{power / 1000 * 1000}";

    static void Announce(string kind, params object[] values) =>
        ChatMgr.Instance.SendWorldNotify(ChatMgr.ContructData(kind, [.. values.Select(value => $"{value}")]), null);
}
