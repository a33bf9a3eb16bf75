/*
 * Carries one replay's header data; the hero lists are created with it and can be filled but not
 * replaced.
 */
namespace Quarnel;

public sealed partial class TVUIReplayHeader
{
    public long BattleId { get; set; }
    public BattleMode BattleMode { get; set; }
    public string OpponentUserId { get; set; } = "";
    public string Scene { get; set; } = "";
    public List<BattleHero> PlayerBattleHeroes { get; } = [];
    public List<BattleHero> EnemyBattleHeroes { get; } = [];
}
