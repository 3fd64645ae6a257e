using Engine;

namespace Art.World3D;

/// <summary>
/// Models heads and dressed bodies, each in full detail and for the distance. The first of a kind takes a good part of a
/// second, so the world makes them ahead.
/// </summary>
public sealed class FigureMaker
{
    public const float FarDetail = 0.35f;
    readonly SkinStock stock = new();

    /// <summary>Skull, neck and hair, with the pictures of <see cref="FaceArt"/>.</summary>
    public Model Head(Player who, float detail = 1)
    {
        var bones = new Skeleton(who.Cm);
        var model = new ModelMaker();
        var head = new Head(who, bones, detail);
        head.AddTo(model);
        new Hair(who, bones, detail).AddTo(model);
        model.Solid = model.Corners.Count;
        head.AddPictures(model);
        return model.Finish(null, bones.Rest);
    }

    /// <summary>Clothes and limbs, with the pictures of <see cref="KitArt"/>.</summary>
    public Model Body(Player who, float detail = 1)
    {
        var bones = new Skeleton(who.Cm);
        var model = new ModelMaker();
        var body = new Body(who, bones, detail, stock);
        body.AddTo(model);
        model.Solid = model.Corners.Count;
        body.AddPictures(model);
        return model.Finish(null, bones.Rest);
    }

    /// <summary>How many of the body's corners, from the first on, are those of the shirt.</summary>
    public int ShirtCorners(Player who, float detail = 1)
    {
        var shirt = new ModelMaker();
        new Body(who, new(who.Cm), detail, stock).AddShirt(shirt);
        return shirt.Corners.Count;
    }

    public Model CaptainMark(Player who, bool isRight) => Extra(who, (body, model) => body.AddCaptainMark(model, isRight ? -1 : 1));

    public Model Jacket(Player who) => Extra(who, static (body, model) => body.AddJacket(model));

    /// <summary>Something worn over the clothes.</summary>
    Model Extra(Player who, Action<Body, ModelMaker> add)
    {
        var bones = new Skeleton(who.Cm);
        var model = new ModelMaker();
        add(new Body(who, bones, 1, stock), model);
        model.Solid = model.Corners.Count;
        return model.Finish(null, bones.Rest);
    }
}
