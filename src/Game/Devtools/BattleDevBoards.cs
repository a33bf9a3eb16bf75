/*
 * Draws two developer boards during combat and turns their buttons into console commands. Each
 * frame the boards are laid out anew: Begin sets a cursor, Place hands out the next rectangle and
 * moves it on, and NextLine starts a row. Choices and switches live in the Info objects of the
 * console's tools, which are told to update their saved data after drawing. Outside combat nothing
 * is drawn or saved.
 */
namespace Quarnel;

/// <summary>Two boards over a battle: one puts any encounter on either side, the other gives the battle the objective of any dungeon.</summary>
public sealed class BattleDevBoards : Component
{
    /// <summary>The boards are measured for a screen of this height.</summary>
    const float HEIGHT = 420;
    const int FONT_SIZE = 9;

    /// <summary>
    /// The cursor counts in units of the 420-high layout, and Place scales it to the screen.
    /// </summary>
    float m_x, m_y;

    static DebugConsoleMgr Console => DebugConsoleMgr.Instance;
    static EncounterDevUI Encounter => Console.EncounterTool;
    static RealmDevUI Realm => Console.RealmTool;
    static float Scale => Screen.Height / HEIGHT;

    protected override void OnLateFrame()
    {
        if (!CombatMgr.Instance.IsInCombat) return;
        DrawEncounters(Encounter.m_info);
        DrawRealms(Realm.m_info);
        Encounter.UpdateSaveData();
        Realm.UpdateSaveData();
    }

    void DrawEncounters(EncounterDevUI.Info info)
    {
        Begin(Encounter.m_buttonHSpacing, Encounter.m_buttonVMargin);
        if (Button("Encounters", isWide: true)) info.m_maximize = !info.m_maximize;
        // Drawn before the check below, so the last hit stays visible while the board is folded.
        TargetDevUI.ShadowText(Place(isWide: true), Encounter.LastHit, Style(isOn: true));
        if (!info.m_maximize) return;
        var names = Quarnel.Encounters.Instance.Names;
        NextLine();
        info.m_encounter = Choose(info.m_encounter, names);
        if (Button("Log", isWide: false, info.m_enemyLogCombat)) info.m_enemyLogCombat = !info.m_enemyLogCombat;
        if (Button("Foes", isWide: false)) Console.ExecuteClientCommand("enemies", info.m_encounter);
        NextLine();
        info.m_playerConfig = Choose(info.m_playerConfig, names);
        if (Button("Log", isWide: false, info.m_playerLogCombat)) info.m_playerLogCombat = !info.m_playerLogCombat;
        if (Button("Friends", isWide: false)) Console.ExecuteClientCommand("friends", info.m_playerConfig);
    }

    void DrawRealms(RealmDevUI.Info info)
    {
        // The board above has at most three rows, and four are left free. The place is fixed, so
        // folding that board does not move this one.
        Begin(Encounter.m_buttonHSpacing, Encounter.m_buttonVMargin + 4 * (Encounter.m_buttonHeight + Encounter.m_buttonVSpacing) + Realm.m_buttonVMargin);
        if (Button("Objectives", isWide: true)) info.m_maximize = !info.m_maximize;
        if (!info.m_maximize) return;
        NextLine();
        info.m_realm = Choose(info.m_realm, RealmMgr.Instance.Names);
        if (Button("Begin", isWide: false)) Console.ExecuteClientCommand("objective", info.m_realm);
    }

    /// <summary>
    /// A name not in the list shows as "-" and is returned unchanged until an arrow is pressed.
    /// </summary>
    string Choose(string chosen, IEnumerable<string> names)
    {
        var all = names.ToList();
        var index = all.FindIndex(name => name.Equals(chosen, StringComparison.OrdinalIgnoreCase));
        // Wraps round: with three names, 0 goes to 2. An unknown name counts as 0 here and also
        // goes to 2, while ">" takes it from -1 to 0.
        if (Button("<", isWide: false)) index = (Math.Max(index, 0) + all.Count - 1) % all.Count;
        TargetDevUI.ShadowText(Place(isWide: true), index < 0 ? "-" : all[index], Style(isOn: true));
        if (Button(">", isWide: false)) index = (index + 1) % all.Count;
        return index < 0 ? chosen : all[index];
    }

    void Begin(float x, float y)
    {
        m_x = x;
        m_y = y;
    }

    void NextLine() => Begin(Encounter.m_buttonHSpacing, m_y + Encounter.m_buttonHeight + Encounter.m_buttonVSpacing);

    bool Button(string text, bool isWide, bool isOn = true) => DevGui.Button(Place(isWide), text, Style(isOn));

    /// <summary>
    /// Each call uses up a place, so the order of calls is the order on screen from left to right.
    /// </summary>
    Rect Place(bool isWide)
    {
        var width = isWide ? Encounter.m_buttonWidthBig : Encounter.m_buttonWidth;
        var place = DevGui.At(m_x * Scale, m_y * Scale, width * Scale, Encounter.m_buttonHeight * Scale);
        m_x += width + Encounter.m_buttonHSpacing;
        return place;
    }

    /// <summary>
    /// Switched-off buttons are faded to 0.4 opacity. On a screen 1080 high the scale is about
    /// 2.57, which makes the font 23.
    /// </summary>
    static GuiStyle Style(bool isOn) => new(isOn ? Colours.White : Colours.White with { W = 0.4f }, (int)(FONT_SIZE * Scale));
}
