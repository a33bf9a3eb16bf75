/*
 * Carries out the player's actions on the war map and applies the server's news to the stored war.
 * An attack goes from Attack, perhaps through a prompt answered in NodeAttackCallback, to
 * EditAttackTeam, and attackingNode carries the target along until the battle request reads it.
 * The two UpdateNode overloads change the war first and raise events afterwards, so that listeners
 * read the new state.
 */
namespace Quarnel;

/// <summary>What the player does on the heath, and what others do there.</summary>
public sealed partial class AllianceWarMgr
{
    const int DEFAULT_DECAY_TIME = 900;

    /// <summary>On which place the player's attack is aimed.</summary>
    public string AttackingNode => attackingNode ?? "";

    /// <summary>Its answer shows the place.</summary>
    public void HandleAllianceWarNodeClick(string slot)
    {
        Log.Info($"Alliance war node slot ={slot} click!");
        // Remembered before the state check, so GetCurAllianceWarNode follows the touch even when
        // no war is running and no request is sent.
        m_curNodeSlot = slot;
        if (war?.state == AllianceWarState.AllianceWarInProcess) AllianceMessage.SendAllianceWarNodeDetailReq(slot);
    }

    /// <summary>
    /// True only if the team editor opens at once. False covers a refusal as well as a prompt that
    /// is still waiting for its answer.
    /// </summary>
    public bool Attack(string nodeSlot)
    {
        // An unknown place costs 0 and passes this test; the lookup below then turns it away.
        if (food < GetFoodCost(nodeSlot))
        {
            Shortage.Offer(GameThing.GameFoodCurrency, "screen_alliance_war_setup_enter_check");
            return false;
        }
        // StateOf is used instead of the raw state, so a captured place is refused only while its
        // shield lasts.
        if (GetNodeData(nodeSlot) is not { } node || StateOf(node) == AllianceWarNodeState.AllianceWarCaptured) return false;
        // Has to be set before the prompt or the editor opens, because neither is given the target
        // and the battle request reads it from here.
        attackingNode = nodeSlot;
        if (GameCore.Configuration.GetBool("AllianceWarAttackNotice", false) && node.ongoingBattle >= 1)
        {
            GameUI.Prompt(UIUtility.GetLocal("ALLIANCE/WAR_NODE_ATTACK_TEXT"), UIUtility.GetLocal("ALLIANCE/WAR_NODE_ATTACK_TITLE"), NodeAttackCallback);
            return false;
        }
        EditAttackTeam();
        return true;
    }

    public void NodeAttackCallback(bool confirm)
    {
        // Declining clears the target, so AttackingNode is empty again.
        if (confirm) EditAttackTeam();
        else attackingNode = null;
    }

    public bool Deploy(string nodeSlot, AllianceWarPhase phase)
    {
        // A place without defenders gets a new, empty DefenderInfo to edit. Where there is one,
        // the editor receives the object stored in the war.
        ClientContext.Instance.SwitchIn(ContextNodeType.DefendDeploy, new()
        {
            Override = GetNodeData(nodeSlot)?.defenderInfo ?? new DefenderInfo(), AllianceWarNodeSlot = nodeSlot, AllianceWarPhase = phase,
        });
        return false;
    }

    /// <summary>The answer to a touch or to a retreat.</summary>
    public void UpdateNode(AllianceWarNode? node, List<AllianceWarAlliance> alliances)
    {
        if (node is null) return;
        if (war is not null)
        {
            // Replaces the place where it stands, which keeps the order of the list. A place the
            // war does not know is not added.
            for (var i = 0; i < war.nodes.Count; i++)
                if (war.nodes[i].node == node.node) war.nodes[i] = node;
            // The list object stays and only its contents change. The one passed in must be
            // another list, or Clear would empty it before it is copied.
            war.alliances.Clear();
            war.alliances.AddRange(alliances);
        }
        // Raised even when no war is stored.
        OnNodeClicked?.Invoke(node.node);
        OnNodeUpdated?.Invoke(node.node);
    }

    /// <summary>Somebody has taken or left a place: the alliance's room tells of it at once.</summary>
    public void UpdateNode(string nodeId, long ownerId, string defenderId, long captureTime, int ownWarPoint, int ownGenRate, long ownTime, long oppId,
        int oppWarPoint, int oppGenRate, long oppTime, string portrait, string portraitFrame, int power, long protectTime, AllianceWarPhase phase, Element element)
    {
        if (war is null) return;
        foreach (var node in war.nodes.Where(node => node.node == nodeId))
        {
            node.ownerId = ownerId;
            node.defenderId = defenderId;
            node.capturedTime = captureTime;
            node.protectTime = protectTime;
            // Set on each such message. StateOf shows the place as an owned one once protectTime
            // has run out.
            node.state = AllianceWarNodeState.AllianceWarCaptured;
            var defender = node.defenderDetail ??= new();
            defender.portrait = portrait;
            defender.portraitFrame = portraitFrame;
            defender.power = power;
        }
        if (war.alliances.Count == 2)
        {
            SetRealm(ownerId, ownWarPoint, ownGenRate, ownTime);
            // With equal ids the second call would overwrite the values just written for the
            // owner.
            if (oppId != ownerId) SetRealm(oppId, oppWarPoint, oppGenRate, oppTime);
        }
        OnWarInfoUpdate?.Invoke();

        void SetRealm(long alliance, int points, int rate, long time)
        {
            // Only the realm with this element and phase is changed. An unknown alliance gives an
            // empty sequence, so nothing happens.
            foreach (var realm in GetAllianceData(alliance)?.realms.Where(realm => realm.realm == element && realm.phase == phase) ?? [])
            {
                realm.generateTime = time;
                realm.genRate = rate;
                realm.warPoint = points;
            }
        }
    }

    /// <summary>Answers the level that the tip names.</summary>
    /// <param name="precalBuffTime">When the realm's level was read.</param>
    public int ShowNodeBuffTips(string nodeId, long precalBuffTime, Vector3 pos)
    {
        // Needs exactly one guard ability that is not null; otherwise no tip opens and the answer
        // is 0.
        if (GetNodeData(nodeId) is not { guardAbilities: [{ } ability] } node) return 0;
        var config = GameCore.Configuration;
        // At least one second, in milliseconds, so that a setting of 0 or less cannot cause a
        // division by zero below.
        var decay = Math.Max(1, config.GetInt("AllianceWarBuffDecayTime", DEFAULT_DECAY_TIME)) * 1000L;
        var held = QUtility.NowMilliSec - node.capturedTime;
        // Only the steps passed since the level was read are taken off. With 900-second steps, a
        // level 5 read 1000 seconds after capture and shown at 2000 seconds loses 2 - 1 = 1 step,
        // giving 4; the next step is 900 - 200 = 700 seconds away. A capture time ahead of the
        // local clock counts as no step and a full wait.
        var steps = held < 0 ? 0 : held / decay - (precalBuffTime - node.capturedTime) / decay;
        var wait = held < 0 ? decay : decay - held % decay;
        var level = (int)Math.Max(0, ability.level - steps);
        var design = AbilityData.GetAbilityData(ability.ability);
        GameUI.Common?.ShowSpellTips(pos, new()
        {
            icon = design?.Icon ?? "", name = UIUtility.GetLocal(design?.DisplayName), level = level, needLoc = false,
            abilityDesc = UIUtility.Format(UIUtility.GetLocal("ALLIANCEWAR/FORTIFICATION_DESC"), config.GetFloat("AllianceWarNodeBuffPentrationValue", 5) * level,
                config.GetFloat("AllianceWarNodeBuffDefenseValue", 5) * level, node.pointGeneration, QUtility.GetFriendlyTimeString(wait / 1000)),
        });
        return level;
    }

    static void EditAttackTeam() => ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new()
    {
        Snapshot = new AllianceWarEditTeamSnapshot(),
    });
}
