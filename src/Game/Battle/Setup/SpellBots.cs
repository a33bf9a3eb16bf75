namespace Quarnel;

/// <summary>The spells of both sides. Each is cast by a bot that has no army.</summary>
public sealed class SpellBots
{
    const string SPELL_TEMPLATE = "Spell", SPELL_ABILITY_BOT_OBJ_NAME = "SpellAbilityBot";

    public List<SpellAbilityBot> All { get; } = [];

    public static int GetActiveAbilityLevel(MemHero memHero) => HeroMgr.GetAbilityInfo(memHero, (int)AbilitySlot.AS_Active)?.level ?? 1;

    public void Create(List<BattleHero> side, Team team)
    {
        foreach (var hero in side)
            if (Muster.TypeOf(hero.memHero?.id) == UnitType.UNIT_SPELL) Guard.Call(() => Create(hero, team));
    }

    public void LoadSpellBotForReplay()
    {
        foreach (var bot in All)
        {
            bot.ClearObject();
            bot.Cancel();
        }
    }

    public void ClearAllSpellBot()
    {
        foreach (var bot in All) Node.DestroyNow(bot.OrNone()?.Node);
        All.Clear();
    }

    void Create(BattleHero hero, Team team)
    {
        var node = BuiltIn.Load<Node>(SPELL_TEMPLATE)!.Copy(CombatMgr.Root);
        node.Name = SPELL_ABILITY_BOT_OBJ_NAME;
        node.LocalPosition = Vector3.Zero;
        var bot = node.GetOrAdd<SpellAbilityBot>();
        bot.Init(hero.heroId, hero);
        bot.InitSpell(hero.memHero!.id, GetActiveAbilityLevel(hero.memHero), team);

        // A recorded spell's column and row are no cell, but where in the world it was cast.
        if (CombatMgr.IsPlayback) node.Position = new(hero.column, node.Position.Y, hero.row);
        All.Add(bot);
    }
}
