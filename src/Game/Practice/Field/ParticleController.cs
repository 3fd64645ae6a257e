/*
 * Builds short-lived or looping particle effects for the practice field from a fixed table of
 * settings, one entry for each effect type. Both public methods go through Make, which looks up
 * the entry, adjusts it for this one use and wraps it in a scene object. They differ in where the
 * result goes: under a given object, or on the ground at a field point. Each then hooks the Ended
 * event so that the effect removes itself, and returns the particles so that the caller can stop a
 * looping one.
 */
using Performances.Serialize;
using SkiaSharp;

namespace Performances.Drills;

/// <summary>
/// Each value needs an entry in particleTable, because Make looks it up there without a fallback.
/// The value's name also becomes the name of the scene object.
/// </summary>
public enum ParticleType
{
    HitBallEffect,
    DisappearEffect,
    WindNoiseEffect,
    BuffEffect,
    DeBuffEffect,
    MusicNoteEffect,
    MusicNoiseEffect,
    SteamEffect,
    DustEffect,
    ShineEffect,
    GlitterEffect,
}

sealed record ParticlePair(ParticleType Key, ParticleKind Value) : KeyAndValue<ParticleType, ParticleKind>(Key, Value);

/// <summary>
/// Taking the list as params lets the table below be written as a plain run of pairs, with their
/// types inferred.
/// </summary>
sealed class ParticleTable(params List<ParticlePair> list) : TableBase<ParticleType, ParticleKind, ParticlePair>(list);

/// <summary>Makes the particle effects of the practice field, in the units of the figures. Notes, steam and dust go on until they are stopped.</summary>
public static class ParticleController
{
    /// <summary>
    /// Goes into Standing.Order, so it matters only for effects put on the ground; those under a
    /// parent object don't get it.
    /// </summary>
    const int AboveAll = 1000;

    /// <summary>
    /// These colours must stay above particleTable: static fields are initialised from top to
    /// bottom, and the table would otherwise read them while they are still unset.
    /// </summary>
    static readonly Color white = Color.White;
    static readonly Color gold = Color.Parse("#FFE36B");
    static readonly Color pink = Color.Parse("#FF7FB0");
    static readonly Color sky = Color.Parse("#7FD4FF");
    static readonly Color dull = Color.Parse("#6A6AA8");

    /// <summary>
    /// Entries with Loops run until somebody stops them, so whoever starts one has to keep the
    /// returned particles, as Player does with its dust.
    /// </summary>
    static readonly ParticleTable particleTable = new(
        new(
            ParticleType.HitBallEffect,
            new(SparkShape.Ring, 2, .22f, white, gold)
            {
                Duration = .06f,
                Size = 50,
                LastSize = 170,
            }
        ),
        new(
            ParticleType.DisappearEffect,
            new(SparkShape.Puff, 9, .45f, white.Fade(.85f))
            {
                Spread = 260,
                Size = 70,
                LastSize = 20,
            }
        ),
        new(
            ParticleType.WindNoiseEffect,
            new(SparkShape.Glow, 8, .35f, white)
            {
                Duration = .2f,
                Room = new(60, 260, 0),
                Speed = new(-700, 0, 0),
                Size = 36,
            }
        ),
        new(
            ParticleType.BuffEffect,
            new(SparkShape.Star, 14, .7f, gold, pink)
            {
                Duration = .4f,
                Room = new(220, 120, 0),
                Speed = new(0, 380, 0),
                Size = 70,
            }
        ),
        new(
            ParticleType.DeBuffEffect,
            new(SparkShape.Puff, 12, .8f, dull)
            {
                Duration = .4f,
                Room = new(220, 80, 0),
                Speed = new(0, -240, 0),
                Size = 40,
            }
        ),
        new(
            ParticleType.MusicNoteEffect,
            new(SparkShape.Star, 6, 1.4f, pink, gold, sky)
            {
                Loops = true,
                Speed = new(170, 170, 0),
                Spread = 90,
                Size = 60,
                LastSize = 90,
            }
        ),
        new(
            ParticleType.MusicNoiseEffect,
            new(SparkShape.Star, 8, 1.1f, dull)
            {
                Loops = true,
                Speed = new(240, 120, 0),
                Spread = 200,
                Pull = new(0, -420, 0),
                Spin = .8f,
                Size = 60,
                LastSize = 80,
            }
        ),
        new(
            ParticleType.SteamEffect,
            new(SparkShape.Puff, 7, 1.6f, white.Fade(.45f))
            {
                Loops = true,
                Speed = new(0, 70, 0),
                Spread = 16,
                Size = 16,
                LastSize = 50,
            }
        ),
        new(
            ParticleType.DustEffect,
            new(SparkShape.Puff, 9, .45f, Color.Parse("#FFF3DC").Fade(.75f))
            {
                Loops = true,
                Room = new(50, 10, 0),
                Speed = new(-480, 90, 0),
                Spread = 70,
                Size = 36,
                LastSize = 100,
            }
        ),
        new(
            ParticleType.ShineEffect,
            new(SparkShape.Star, 3, .5f, white)
            {
                Duration = .3f,
                Room = new(70, 70, 0),
                Size = 130,
                LastSize = 30,
            }
        ),
        new(
            ParticleType.GlitterEffect,
            new(SparkShape.Star, 8, .6f, gold, white)
            {
                Duration = .15f,
                Room = new(300, 320, 0),
                Spread = 60,
                Size = 120,
                LastSize = 30,
            }
        )
    );

    /// <summary>Plays an effect at the origin of an object. It is destroyed when its last particle has gone.</summary>
    public static CanvasParticles CreateParticle(SceneObject parent, ParticleType type)
    {
        var particles = Make(type);
        parent.AddChild(particles);
        // Only the effect's own object goes; the parent stays.
        particles.Ended += particles.Object.Destroy;
        return particles;
    }

    /// <summary>The same at a point of the field, over everything that stands there.</summary>
    /// <param name="side">-1 lets the particles drift to the left, without mirroring their pictures.</param>
    public static CanvasParticles CreateParticle(TrainingGround ground, Vector3 point, ParticleType type, int side = 1)
    {
        var particles = Make(type, side);
        // The spot given here is a placeholder, as the real place is set in field units on the
        // next line.
        var standing = ground.Put(particles, default, hasShadow: false);
        standing.Position = point;
        standing.Order = AboveAll;
        // Destroys the object that carries the Standing, so that no empty one is left on the
        // ground.
        particles.Ended += standing.Object.Destroy;
        return particles;
    }

    /// <summary>
    /// Only the sideways speed follows the side: dust with a speed of (-480, 90, 0) gets (480, 90,
    /// 0) for side -1. Room, Pull and the sprite stay as they are, and the copy made by "with"
    /// leaves the shared table entry untouched.
    /// </summary>
    static CanvasParticles Make(ParticleType type, int side = 1)
    {
        var kind = particleTable.GetTable()[type];
        return Kit.Make(
            $"{type}",
            new CanvasParticles(kind with { Speed = kind.Speed * new Vector3(side, 1, 1) })
            {
                // A seed from 0 to 99, so that repeated effects of one type need not look alike.
                Seed = App.Current.Random.Next(100),
                Sprite = type is ParticleType.MusicNoteEffect or ParticleType.MusicNoiseEffect ? App.Current.Single<Note>().Sprite : null,
                IsUpright = type is ParticleType.MusicNoteEffect or ParticleType.ShineEffect or ParticleType.GlitterEffect,
            }
        );
    }

    /// <summary>
    /// The picture for the two music effects; the other types pass no sprite and rely on the shape
    /// in their entry.
    /// </summary>
    sealed class Note
    {
        public Sprite Sprite { get; } =
            new DrawnSprite(
                new(64),
                static canvas =>
                {
                    // Paint and path hold native Skia memory, so both are released as soon as the
                    // shape is drawn.
                    using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
                    using var path = SKPath.ParseSvgPathData("M30 4H37C40 16 58 16 52 38C50 26 42 24 37 23V48A14 11 0 1 1 30 38Z");
                    canvas.DrawPath(path, paint);
                }
            );
    }
}
