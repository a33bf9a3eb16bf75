/*
 * Draws a model's outline into a texture and shows it on a flat square at the model's feet. Setup
 * prepares the model and sets the fields; the first frame then builds texture, camera, material
 * and square from them, so later changes to the fields have no effect. The camera renders only
 * cameraLayer, and the square shows its picture in shadowColor. What was built is destroyed along
 * with the component.
 */
namespace Quarnel;

/// <summary>A soft shadow without a shadow map: a small camera films the model from above, and a square under it shows the outline.</summary>
public sealed class ShadowFaker : Component
{
    public const string SHADOW_CASTER_LAYER = "ShadowCaster";
    public const int SHADOW_RESOLUTION_DEFAULT = 128;
    public const bool ENABLE_BLUR_DEFAULT = false;
    const float SHADOW_OFFSET = 0.005f;
    const string MESH = "ShadowFakerMesh";

    /// <summary>What camera and shadow hang under; its own node when not set.</summary>
    public Node? m_target;
    public float cameraHeight = 4.5f;
    public string cameraLayer = SHADOW_CASTER_LAYER;
    public float shadowSize = 3.5f;
    public int shadowResolution = SHADOW_RESOLUTION_DEFAULT;
    /// <summary>
    /// Used twice: it takes this share from the shadow's alpha, so 0.5 halves it, and with
    /// enableBlur it sets the camera's blur.
    /// </summary>
    public float shadowSofter = 0.5f;
    public Vector4 shadowColor = new(0, 0, 0, 1);
    public bool enableBlur = ENABLE_BLUR_DEFAULT;

    Camera? m_camera;
    RenderTexture? m_texture;
    Node? m_shadowObj;
    Material? m_material;

    public static Mesh? ShadowMesh => BuiltIn.Load<Mesh>(MESH);

    /// <summary>Takes the place of the model's blob shadow.</summary>
    public static ShadowFaker Setup(Node model, string cameraLayer = SHADOW_CASTER_LAYER,
        int shadowResolution = SHADOW_RESOLUTION_DEFAULT, bool enableBlur = ENABLE_BLUR_DEFAULT)
    {
        var faker = model.Add<ShadowFaker>();
        faker.cameraLayer = cameraLayer;
        faker.shadowResolution = shadowResolution;
        faker.enableBlur = enableBlur;
        // The camera sees this layer alone, so a skin left on another would leave no shadow.
        foreach (var skin in model.GetAllDown<SkinRenderer>()) skin.Node.Layer = Layers.Find(cameraLayer);
        Node.Destroy(model.Child(CharacterDef.BLOB_SHADOW_OBJECT_NAME));
        return faker;
    }

    protected override void OnFirstFrame()
    {
        m_target = m_target.OrNone() ?? Node;
        // Made before the camera, which takes it as its target.
        m_texture = new(shadowResolution, shadowResolution) { Name = "ShadowTexture" };
        m_camera = MakeCamera(m_target);

        m_material = new(new Shader(Shader.UNLIT) { IsTransparent = true });
        m_material.Set(Property.PICTURE, m_texture);
        m_material.Set(Property.COLOUR, shadowColor with { W = shadowColor.W * (1 - shadowSofter) });

        m_shadowObj = new("ShadowObject", m_target)
        {
            Layer = m_target.Layer,
            LocalPosition = new(0, SHADOW_OFFSET, 0),
            LocalScale = new(shadowSize, 1, shadowSize),
        };
        var square = m_shadowObj.Add<MeshRenderer>();
        square.Mesh = ShadowMesh;
        square.Shared = [m_material];
        square.CastsShadow = false;
    }

    protected override void OnDestroyed()
    {
        // Camera and shadow hang below m_target, which may be a different node from this one, and
        // so wouldn't go with it.
        Node.Destroy(m_camera?.Node);
        Node.Destroy(m_shadowObj);
        Node.Destroy(m_texture);
        Node.Destroy(m_material);
    }

    Camera MakeCamera(Node target)
    {
        var node = new Node("ShadowCamera", target) { LocalPosition = new(0, cameraHeight, 0), LocalAngles = new(90, 0, 0) };
        var camera = node.Add<Camera>();
        camera.Ortho = true;
        // Half of 3.5 is 1.75 to each side, so at scale 1 the picture covers just the ground under
        // the square.
        camera.OrthoSize = shadowSize / 2 * target.WorldScale.X;
        camera.Near = 0;
        // The camera's height is local, so the scale turns it into world units, and the view ends
        // at the target's own height.
        camera.Far = cameraHeight * target.WorldScale.Y;
        camera.Clear = ClearMode.Colour;
        // Fully transparent, so only the model leaves a mark on the square.
        camera.Background = default;
        camera.Mask = Layers.Mask(cameraLayer);
        camera.Target = m_texture;
        camera.Blur = enableBlur ? shadowSofter : 0;
        camera.Depth = -10;     // before those that show its picture
        return camera;
    }

    [Template(MESH)]
    static Mesh Square() => Squares.Lying();
}
