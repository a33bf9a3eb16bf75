/*
 * Builds the HUD of one unit from a layout under a common root and lets its parts follow an anchor
 * on the commander. CreateHUD, called by the constructor, looks up the flag, rows and icons that
 * later calls work on; without a root m_hud stays null and those calls change nothing on screen.
 * Health goes through ModifyHP to the flag, whose follower also decides whether numbers may rise.
 * Dispose has to run at the end, as AbilityManager otherwise keeps calling this object.
 */
namespace Quarnel;

/// <summary>What floats over a unit: its flag, its buffs and its numbers. Its army makes, ticks and disposes it.</summary>
public sealed partial class CombatArmyHUD : IDisposable
{
    const string ANCHOR = "HUD";
    const float DEFAULT_HEIGHT = 3, ADOPTED_SCALE = 1.5f;

    readonly bool m_isPlayer;
    Node? m_hud;
    UITroopFlag? m_troopFlag;
    Follow? m_troopFlagFollower;
    Sprite? m_roleIcon;
    bool m_isHpBarEnabled = true;

    public CombatArmyHUD(Node commander, bool isPlayer, bool isBoss)
    {
        m_isPlayer = isPlayer;
        // A player's unit gets the player's layout even if it is a boss.
        CreateHUD(commander, isPlayer ? "hud_hero_player" : isBoss ? "hud_hero_boss" : "hud_hero_opponent");
    }

    public bool IsFlagActive { get; private set; } = true;
    public bool IsHpBarActive { get; private set; } = true;

    /// <returns>Whether the flag changed.</returns>
    public bool ModifyHP(int current, int max, int extend)
    {
        // Values are forced into range first: 120 of 100 with an extend of -5 arrives as 100, 100
        // and 0.
        max = Math.Max(1, max);
        if (m_troopFlag == null || !m_troopFlag.SetTroopHp(Math.Clamp(current, 0, max), max, Math.Max(0, extend))) return false;
        RefreshTroopFlag(force: false);
        return true;
    }

    /// <summary>A flag that is switched off goes with the next change of health.</summary>
    public void SetFlagActive(bool active)
    {
        IsFlagActive = active;
        // Needs force, since an unforced refresh returns early when the flag is due to be visible
        // and would leave it hidden.
        if (active) RefreshTroopFlag(force: true);
    }

    public void SetFlagType(bool isHero) => m_troopFlag.OrNone()?.SetTroopFlagStr(isHero);

    public void SetHpBarActive(bool active) => IsHpBarActive = active;

    public void EnableHpBar(bool enable)
    {
        if (enable == m_isHpBarEnabled) return;
        m_isHpBarEnabled = enable;
        RefreshTroopFlag(force: false);
    }

    public void ShowRoleIcon(bool show) => m_roleIcon.Show(show);

    public void SetRoleIcon(string sprite, Vector4 tint)
    {
        if (m_roleIcon == null) return;
        UIUtility.SetSprite(m_roleIcon, sprite, UIUtility.ICON_UNKNOWN);
        m_roleIcon.Color = tint;
    }

    public void SetBossIcon(string? texture)
    {
        // A null texture, or a layout without a portrait, leaves everything as it is.
        if (texture is null || Part<Picture>("HP/root/heroIcon") is not { } portrait) return;
        UIUtility.SetTexture(portrait, texture);
        portrait.Show(true);
    }

    public void SetPercentPos(Vector3 position) => Part<Label>("HP/root/percent")?.Node.LocalPosition = position;

    public void SetParent(Node? parent)
    {
        if (parent == null || m_hud == null) return;
        m_hud.SetParent(parent, keepWorld: false);
        m_hud.LocalScale = new(ADOPTED_SCALE);
    }

    public void SetHudActive(bool active) => m_hud.Show(active);

    /// <summary>For a hidden unit, whose flag would give it away.</summary>
    public void ShowNumbers()
    {
        if (m_hud == null) return;
        m_hud.Active = true;
        // This switches the flag off too, so IsOnScreen has to update its follower by hand before
        // it asks.
        foreach (var part in m_hud.Children) part.Active = part.Name == "Numbers";
    }

    public void Dispose()
    {
        // Lets a second call pass, and skips the unsubscribing when CreateHUD found no root and
        // never subscribed.
        if (m_hud is null) return;
        Node.Destroy(m_hud);
        m_hud = null;
        m_troopFlag = null;
        m_buffRow = null;
        m_partnerBuffRow = null;
        m_buffIcons.Clear();
        m_printers.Clear();
        if (AbilityManager.InstanceValid) AbilityManager.Instance.OnPresentationEnd -= HandlePresentationEnd;
    }

    static Node PlaceAnchor(Node commander)
    {
        // Without such a node the parts follow the commander itself, with no height added.
        if (commander.Find(ANCHOR, inactiveToo: true) is not { } anchor) return commander;
        var figure = commander.GetDown<CharacterDef>(inactiveToo: true);
        anchor.LocalPosition = new(0, figure is null ? DEFAULT_HEIGHT : CharacterDef.GetInfo(figure.prefabName).hudHeight, 0);
        return anchor;
    }

    void CreateHUD(Node commander, string layout)
    {
        if (CombatHudRoot.go is not { } root) return;
        m_hud = Layouts.Make(layout, root);
        var anchor = PlaceAnchor(commander);
        // Must come before the flag's Follow is looked up below, since it is added here.
        foreach (var part in m_hud.Children) part.Add<Follow>().Target = anchor;
        CollectPrinters(m_hud);
        m_troopFlag = Part<UITroopFlag>("Flag");
        m_troopFlagFollower = Part<Follow>("Flag");
        m_buffRow = Part<Grid>("Flag/Buff");
        m_partnerBuffRow = Part<Grid>("HP/root/PartnerBuff");
        m_roleIcon = Part<Sprite>("HP/root/icon_role");
        AbilityManager.Instance.OnPresentationEnd += HandlePresentationEnd;
        RefreshTroopFlag(force: true);
        // Forced because m_isHurt already starts as false; otherwise normalColor would not be
        // applied.
        m_troopFlag?.UpdateHurtVisible(false, force: true);
    }

    /// <summary>
    /// Gives null for a path that the layout lacks, so callers have to allow for it.
    /// </summary>
    T? Part<T>(string path) where T : Component => m_hud.OrNone()?.Child(path)?.Get<T>();

    void HandlePresentationEnd() => EnableHpBar(true);

    void RefreshTroopFlag(bool force)
    {
        var isVisible = m_isHpBarEnabled && IsFlagActive;
        if (m_troopFlag == null || isVisible && !force) return;
        m_troopFlag.Show(IsFlagActive);
        // Puts the flag in its place at once, since it did not follow while hidden.
        if (isVisible) m_troopFlagFollower?.UpdateNow();
    }
}
