/*
 * Checks the deploy screen through two modes other than the campaign, then two small energy
 * widgets. Defence supplies the screen with fixed figures and records how often it was told that
 * time ran out, so a test sets its properties first, opens the screen with Show and then reads the
 * labels or the counter. Touch plays the part of a selected army by raising the event the screen
 * listens to. The energy test needs no deploy: it builds its grid and spark directly and steps the
 * game by frames.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>What only other modes show, with a stand-in for the deploy.</summary>
public sealed class DeployScreenTests : TownTest
{
    sealed class Defence : ICombatDefendDeployInfoProvider
    {
        /// <summary>
        /// The exact count matters: a screen that reported the timeout again on later frames would
        /// push it beyond 1.
        /// </summary>
        public int TimeOuts { get; private set; }
        public bool showTest => false;
        public int thingCost { get; init; }
        public GameThing thingType { get; init; }
        /// <summary>
        /// With -1 the screen keeps its enemyPower label hidden, which the first test asserts.
        /// </summary>
        public int enemyPower => -1;
        public bool enableShowEditTeam => true;
        public IBattleEditTeamBasicInfoProvider? editTeamInfoProvider { get; init; }
        public string DeployRemainTimeLocTag => "ALLIANCE/FIRST_ROUND_NAME";
        public int DeployRemainTime { get; init; }

        public event Action<int, UIArmyAbilityInfo?, bool>? onArmySelect;
        public event Action<int, UIArmyAbilityInfo?>? onArmyAbilitySelect;
        public event Action<int, List<string>>? onArmyDeployEffectChange;

        /// <summary>
        /// The event is raised without a null check, so the screen must have been opened by Show
        /// and have subscribed before this is called.
        /// </summary>
        public void Touch(UIArmyAbilityInfo card) => onArmySelect!(1, card, true);
        public void TimeOutExit() => TimeOuts++;
        public void TestDefenderBattle() { }
        public void TurnBack() { }
        public void FinishDeploy() { }
        public void DefaultSelectAmry() { }
        public void SelectArmy(int id) { }
        public void SetInteractionEanbled(bool enabled) { }
        public UIArmyAbilityInfo? GetArmyAbilityInfo(int id) => null;
        public List<UIBattlePlayerHeroInfo> GetArmyHeros(bool isPlayer) => [];
        public string BuffDesc() => "";
    }

    GameScreenDeployNew Show(string screen, Defence deploy)
    {
        Home();
        // The two steps come before Instance is read, so callers get the screen after it has
        // opened with this deploy.
        GameUI.SwitchScreen(screen, false, deploy, "", true);
        Game.Step(2);
        return GameScreenDeployNew.Instance!;
    }

    static UIHeroAbilityInfo Ability(AbilitySlot slot) => new() { icon = "icon_stat_health", displayName = "CANCEL", level = 2, slot = (int)slot };

    [Fact]
    public void The_price_is_shown_and_a_boss_keeps_its_power_and_all_but_one_ability_to_itself()
    {
        var deploy = new Defence { thingCost = 1200, thingType = GameThing.GameFoodCurrency };
        var screen = Show("CombatDeploy", deploy);
        Assert.True(screen.costValue is { IsLive: true, Text: "1200" } && !screen.enemyPower!.IsLive);

        deploy.Touch(new()
        {
            name = "CANCEL", Icon = "portrait_thornback", defId = "Boss_0001", isBoss = true, power = 900,
            abilitys = [Ability(AbilitySlot.AS_Active), Ability(AbilitySlot.AS_Command)],
        });
        var card = screen.OpponentHeroInfo;
        // The power of 900 was passed in, yet the boss card prints question marks.
        Assert.Equal(("???", "Grove boss"), (card.labelPower!.Text, card.profession!.Text));
        // Two abilities went in, but a single row is live and even that one withholds its name; of
        // the two icons below, only the first shows a level.
        Assert.False(Assert.Single(card.abilityList, row => row.IsLive).skillName!.IsLive);
        Assert.Equal([true, false], card.Node.GetAllDown<UICombatDeployAbilityItem>().Select(icon => icon.level.IsLive));
    }

    [Fact]
    public void A_tournaments_defence_opens_its_editor_once_and_leaves_once_when_the_time_is_up()
    {
        var deploy = new Defence { DeployRemainTime = 3, editTeamInfoProvider = new TournamentEditTeamSnapshot(0) };
        var screen = Show("DefenderDeploy", deploy);
        Assert.False(screen.deployView!.Active);
        // The first opening led to the editor and left deployView inactive. After stepping back,
        // OnOpen runs again with the same deploy and must show the field instead of a second
        // editor.
        Game.Hand.Back();
        Game.Step(3);
        screen.OnOpen(deploy);
        Assert.True(screen.deployView.Active);
        Assert.StartsWith("First round : ", Game.Text("labelTime"));

        Game.Step(60);
        Assert.Equal(0, deploy.TimeOuts);
        // The limit of 3 outlasts the first 60 steps and has run out by 210, when the label is
        // empty too.
        Game.Step(150);
        Assert.Equal((1, ""), (deploy.TimeOuts, Game.Text("labelTime")));
    }

    [Fact]
    public void Energy_fills_cell_by_cell_and_a_spark_eases_to_its_goal()
    {
        Home();
        var grid = Layouts.Make("EnergyGrid", GameUI.Objects!.Node).Get<UIEnergyGrid>()!;
        grid.Total = 35;
        grid.UpdateCurrent(25, false);
        var fills = grid.Node.GetAllDown<Sprite>().Where(sprite => sprite.Node.Name == "energy_fill");
        // The figures fit ten points to a cell: 25 gives two full cells at 0.94 and a half one at
        // 0.545, while the total of 35 needs four active cells.
        Assert.Equal([0.94f, 0.94f, 0.545f], fills.Select(fill => MathF.Round(fill.FillAmount, 3)));
        Assert.Equal(4, grid.items.Count(cell => cell.Active));

        var spark = new Node("Spark").Add<UIEnergyFlyEffect>();
        var arrivals = 0;
        spark.endPos = new Vector3(100, 0, 0);
        spark.completeCallback = _ => arrivals++;
        Game.Step(6);
        // Six steps cover about a tenth of the 100 units; thirty more finish the flight.
        Assert.Equal(10.4f, spark.Node.LocalPosition.X, 0.01f);
        Game.Step(30);
        // The variable still holds a reference, so the comparison with null is true only through
        // the type's own operator, once the spark is destroyed.
        Assert.True(spark == null && arrivals == 1);
    }
}
