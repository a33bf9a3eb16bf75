namespace Quarnel;

/// <summary>The fairground's notice board: what goes on there, until when, and the way to its store.</summary>
public sealed class GameDialogSpecialEvent : Component, IGameDialog
{
    const string NAME = "DialogSpecialEvent", STORE = "EventStore";
    const float FIELD_OF_VIEW = 35;

    public Button? btnEvent, closeBtn;
    public Label? title, content;
    public Picture? previewTexture;

    UI3DHeroAloneParallel? m_3dPreview;
    ResEventEnding? m_endingEvent;

    /// <param name="passby">Which ending; none while the event runs.</param>
    public bool OnOpen(object? passby)
    {
        m_endingEvent = passby is string ending ? MgrResEventEnding.Get(ending) : null;
        SetContent();
        return true;
    }

    public bool OnClose() => false;

    protected override void OnCreated()
    {
        btnEvent?.OnClick.Add(OpenStore);
        closeBtn?.OnClick.Add(Close);
    }

    void SetContent()
    {
        var current = SpecialEventMgr.Instance.CurrentEvent;
        var until = QUtility.MsToLocalTime(current?.endTime ?? 0).ToShortDateString();
        title.Write(UIUtility.GetLocal(m_endingEvent?.title ?? "EVENT_THANKSGIVING_TITLE" + current?.url));
        content.Write(UIUtility.GetLocal(m_endingEvent?.desc ?? "EVENT_THANKSGIVING_CONTENT" + current?.url).Replace("{0}", until).Replace("{1}", until));
        btnEvent?.Node.GetDown<Label>().Write(UIUtility.GetLocal("STORE/TITLE_EVENTSTORE"));
        ShowHero(m_endingEvent?.hero ?? GameCore.Configuration.Get("SpecialEventHero", "Hero_054"));
    }

    void ShowHero(string id)
    {
        if (previewTexture == null) return;
        if (m_3dPreview is null)
        {
            m_3dPreview = Node.Add<UI3DHeroAloneParallel>();
            m_3dPreview.Init(previewTexture, FIELD_OF_VIEW);
        }
        if (HeroMgr.GetDef(id) is { } hero) m_3dPreview.Setup(hero.GetModel(hero.defaultStarRating, 0, 0));
    }

    void OpenStore()
    {
        StoreMgr.Instance.OpenStore(m_endingEvent?.store ?? STORE, "screen_event_area");
        Close();
    }

    static void Close() => GameUI.CloseDialog(NAME);
}
