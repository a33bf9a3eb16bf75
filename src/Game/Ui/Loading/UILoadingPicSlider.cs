/*
 * Moves pictures through the screen in an endless round. Enabling clones the template for each
 * texture and starts a timer; the timer calls Move, which brings one picture in and pushes the one
 * before out, and the end of the incoming tween starts the timer again. m_playIndex counts the
 * moves and is wrapped by the number of pictures. Disabling cancels the timer and sets the count
 * back.
 */
namespace Quarnel;

/// <summary>Pictures that push each other through the loading screen.</summary>
public sealed class UILoadingPicSlider : Component
{
    public Texture?[] slideTextures = [];
    /// <summary>Great pictures by name, for a layout, which can't hold textures.</summary>
    public string[] slideVistas = [];
    public Picture? template;
    public float interval, moveTime, moveInDelay;
    public Ease moveEaseType;
    public bool firstTextureOnStart;
    public Vector3 idleLocalPosition, prepareLocalPosition, startLocalPosition, exitLocalPosition;

    readonly List<Picture> m_textures = [];
    InvokerEntry? m_sliderInvoker;
    int m_playIndex;

    protected override void OnEnabled()
    {
        CreateTextures();
        Schedule();
    }

    protected override void OnDisabled()
    {
        Cancel();
        m_playIndex = 0;
    }

    void CreateTextures()
    {
        if (template == null)
        {
            Log.Error("[UILoadingPicSlider.CreateTextures] template is null, can't create texture");
            return;
        }
        if (m_textures.Count > 0) DeleteTextures();
        // Textures come before vistas, and those that are null are skipped, so the number in a
        // clone's name can differ from its place in m_textures.
        foreach (var (index, texture) in slideTextures.Concat(slideVistas.Select(BuiltIn.Load<Texture>)).Index())
            if (texture != null) m_textures.Add(Clone(template!, index, texture!));
        template!.Node.Active = false;
        if (m_textures.Count == 0) return;
        m_textures[0].Node.LocalPosition = firstTextureOnStart ? startLocalPosition : prepareLocalPosition;
        // If the first picture already stands in view, the first Move must bring in picture 1 and
        // push out picture 0.
        m_playIndex = firstTextureOnStart ? 1 : 0;
    }

    void DeleteTextures()
    {
        Log.Warn("[UILoadingPicSlider.CreateTextures] already have textures, auto delete it!");
        // Takes away all children but the template, not just the clones. The array is a copy,
        // since the children change during the loop.
        foreach (var child in Node.Children.ToArray())
            if (child != template!.Node) Node.DestroyNow(child);
        m_textures.Clear();
    }

    Picture Clone(Picture example, int index, Texture texture)
    {
        var node = example.Node.Copy(Node);
        node.Name = $"Pic_{index}";
        // The template is switched off after the first cloning, so a copy made at a later enabling
        // has to be switched on.
        node.Active = true;
        node.LocalScale = example.Node.LocalScale;
        node.LocalPosition = idleLocalPosition;
        var picture = node.Get<Picture>()!;
        picture.MainTexture = texture;
        return picture;
    }

    void Schedule()
    {
        Cancel();
        if (m_textures.Count > 0) m_sliderInvoker = Invoker.Instance.Invoke(Move, interval);
    }

    void Cancel()
    {
        if (m_sliderInvoker is not null) Invoker.Instance.CancelInvoke(m_sliderInvoker);
        m_sliderInvoker = null;
    }

    void Move()
    {
        var coming = m_textures[m_playIndex % m_textures.Count].Node;
        Tween.Stop(coming);
        // A picture that comes round again was last sent to the exit, so it has to return to the
        // waiting place first.
        coming.LocalPosition = prepareLocalPosition;
        Tween.Move(coming, startLocalPosition, moveTime, isLocal: true).After(moveInDelay).Eased(moveEaseType).Then(Schedule);
        // With three pictures and m_playIndex 3, picture 0 comes and picture 2 goes. A single
        // picture is both at once and must not be sent out while it comes in.
        if (m_playIndex > 0 && m_textures[(m_playIndex - 1) % m_textures.Count].Node is var going && going != coming)
            Tween.Move(going, exitLocalPosition, moveTime, isLocal: true).Eased(moveEaseType);
        m_playIndex++;
    }
}
