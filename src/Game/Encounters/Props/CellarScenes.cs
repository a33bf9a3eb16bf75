namespace Quarnel;

/// <summary>The field under the Root Cellar. Decor is laid out in its order whatever it is, so each kind of objective has a field with its pieces alone.</summary>
static class CellarScenes
{
    const string LAND = "field_cellar";

    [Template("Scenes/field_cellar")]
    static void Plain(Node field) => FieldScenes.Field(field, LAND);

    /// <summary>Three lamps that go out one by one.</summary>
    [Template("Scenes/field_cellar_lamps")]
    static void Lamps(Node field)
    {
        Plain(field);
        for (var i = 0; i < 3; i++)
        {
            var lamp = AddDecor(field, "Lamp", new(8 - 8 * i, 0, -13), "field_cellar_lamp");
            Lay(lamp, MarkPictures.DOT, new(1, 0.75f, 0.35f, 0.2f), 7);
            lamp.Add<RealmCrystalFader>().m_time = 1.5f;
        }
    }

    /// <summary>Three rings on the floor, of which the next one to be jumped to glows.</summary>
    [Template("Scenes/field_cellar_rings")]
    static void Rings(Node field)
    {
        Plain(field);
        for (var i = 0; i < 3; i++)
        {
            var ring = AddDecor(field, "Ring", new(8 - 8 * i, 0, -13));
            Lay(ring, MarkPictures.RING, Vector4.One, 5);
            var pulse = ring.Add<RealmEmblemPulse>();
            pulse.m_restColor = new(0.5f, 0.4f, 0.7f, 0.45f);
            pulse.m_pulseColor = new(1.9f, 0.9f, 2.4f, 1);
            pulse.m_time = 1.2f;
        }
    }

    /// <summary>A winch that is wound on with each stage.</summary>
    [Template("Scenes/field_cellar_winch")]
    static void Winch(Node field)
    {
        Plain(field);
        var winch = Node.Template("Winch", field);
        winch.LocalPosition = new(-18, 0, -16.5f);
        winch.LocalScale = new(1.8f);
        winch.Add<FieldProp>().model = "field_cellar_frame";
        var drum = Node.Template("Drum", winch);
        drum.LocalPosition = new(0, 2.4f, 0);
        drum.Add<FieldProp>().model = "field_cellar_drum";
        drum.Add<Animator>().Controller = CellarWinch.States();
        drum.Add<CellarWinch>();
        winch.Add<RealmProp>();
    }

    /// <summary>The holes that thieves run for.</summary>
    [Template("Scenes/field_cellar_holes")]
    static void Holes(Node field)
    {
        Plain(field);
        foreach (var place in (Vector3[])[new(-26, 0, -12.5f), new(-17, 0, -15), new(-28, 0, 10), new(-9, 0, -15)])
            AddDecor(field, "Hole", place, "field_cellar_hole").Get<RealmPropDecor>()!.gameTag = "Escape";
    }

    static Node AddDecor(Node field, string name, Vector3 place, string? model = null)
    {
        var piece = Node.Template(name, field);
        piece.LocalPosition = place;
        if (model is not null) piece.Add<FieldProp>().model = model;
        piece.Add<RealmPropDecor>();
        return piece;
    }

    /// <summary>A picture on the floor, below the piece.</summary>
    static void Lay(Node piece, string picture, Vector4 tint, float size)
    {
        var floor = Node.Template("Floor", piece);
        floor.LocalPosition = new(0, 0.03f, 0);
        floor.LocalScale = new(size, 1, size);
        MarkTemplates.Lay(floor, MarkTemplates.Paint(picture, tint, tint.W), MarkTemplates.GRID_ORDER);
    }
}
