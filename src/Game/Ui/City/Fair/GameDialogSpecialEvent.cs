/*
 * Tells about the current event or, when opened with the name of an ending, about that ending.
 * OnOpen finds the ending and SetContent fills the texts, the boss buttons and the hero preview,
 * taking each value from the ending first and otherwise from the current event, the configuration
 * or a constant. A click on a boss or on the store button closes the dialog and leads on.
 */
namespace Quarnel;

/// <summary>The fairground's notice board: what goes on there, until when, and the way to its store.</summary>
public sealed class GameDialogSpecialEvent : Component, IGameDialog
{
    const string NAME = "DialogSpecialEvent", STORE = "EventStore";
    const float FIELD_OF_VIEW = 35;

    public Button? btnEvent, closeBtn;
    public Label? title, content;
    public Picture? previewTexture;
    public Button[] bossButtons = [];       // on the day of the guests, one for each

    UI3DHeroAloneParallel? m_3dPreview;
    ResEventEnding? m_endingEvent;

    /// <param name="passby">Which ending; none while the event runs.</param>
    public bool OnOpen(object? passby)
    {
        // Anything but a string, null included, counts as an event that still runs.
        m_endingEvent = passby is string ending ? MgrResEventEnding.Get(ending) : null;
        SetContent();
        return true;
    }

    protected override void OnCreated()
    {
        btnEvent?.OnClick.Add(OpenStore);
        closeBtn?.OnClick.Add(Close);
        // Tiers count from 1 and the buttons from 0, so the first button attacks tier 1;
        // ShowBosses uses the same shift, and the two must agree.
        foreach (var (index, button) in bossButtons.Index()) button.OnClick.Add(() => Attack(index + 1));
    }

    void SetContent()
    {
        var current = SpecialEventMgr.Instance.CurrentEvent;
        // The + binds before the ??, so the url is added only to the fallback key: "_2" gives
        // EVENT_THANKSGIVING_TITLE_2, and an ending's title is used as it is.
        title.Write(UIUtility.GetLocal(m_endingEvent?.title ?? "EVENT_THANKSGIVING_TITLE" + current?.url));
        content.Write(UIUtility.GetLocal(m_endingEvent?.desc ?? "EVENT_THANKSGIVING_CONTENT" + current?.url));
        btnEvent?.Node.GetDown<Label>().Write(UIUtility.GetLocal("STORE/TITLE_EVENTSTORE"));
        ShowBosses();
        ShowHero(m_endingEvent?.hero ?? GameCore.Configuration.Get("SpecialEventHero", "Hero_054"));
    }

    void ShowHero(string id)
    {
        if (previewTexture == null) return;
        // The preview is made once and used again at later openings; an unknown hero leaves the
        // last model in it.
        if (m_3dPreview is null)
        {
            m_3dPreview = Node.Add<UI3DHeroAloneParallel>();
            m_3dPreview.Init(previewTexture, FIELD_OF_VIEW);
        }
        if (HeroMgr.GetDef(id) is { } hero) m_3dPreview.Setup(hero.GetModel(hero.defaultStarRating, 0, 0));
    }

    void ShowBosses()
    {
        foreach (var (index, button) in bossButtons.Index())
        {
            var boss = m_endingEvent is null ? MgrResEventBoss.GetInfo(SpecialEventMgr.Instance.GetBossFromTier(index + 1)) : null;
            button.Show(boss is not null);
            if (boss is not null) button.Node.GetDown<Label>(inactiveToo: true).Write(UIUtility.GetLocal(boss.displayName));
        }
        // This reads what the loop has just set, so it has to come after it. The store button
        // shows only if no boss does, as with an empty array.
        btnEvent.Show(!bossButtons.Any(static button => button.Node.Active));
    }

    static void Attack(int tier)
    {
        // The boss is looked up again at the click, as the event may have changed since the
        // buttons were filled.
        if (SpecialEventMgr.Instance.GetBossFromTier(tier) is not { } boss) return;
        Close();
        SpecialEventBossProvider.Instance.Attack(boss);
    }

    void OpenStore()
    {
        StoreMgr.Instance.OpenStore(m_endingEvent?.store ?? STORE, "screen_event_area");
        Close();
    }

    static void Close() => GameUI.CloseDialog(NAME);
}
