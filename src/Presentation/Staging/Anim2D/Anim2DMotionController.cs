namespace QV.Anim2D;

/// <summary>
/// Plays a figure's expressions and motions by the names in scripts, voice lines and the motion table. Those names are only parts of the
/// figure's own.
/// </summary>
public static class Anim2DMotionController
{
    extension(Figure figure)
    {
        /// <summary>Shows the first expression whose name contains this one; false when there is none.</summary>
        public bool ShowFace(string faceName) =>
            figure.Face.All.FirstOrDefault(face => face.Name.Contains(faceName, StringComparison.Ordinal)) is { } found
            && figure.Face.Show(found.Name);

        /// <summary>Plays the first motion whose name contains the key, once and at once; false when there is none.</summary>
        public bool PlayAnimationClip(string key, float fade = 0.2f)
        {
            var clip = figure.Motions.All.FirstOrDefault(motion =>
                motion.Name.Contains(QVConstants.ADV.MOTION_ANIMATION_NAME, StringComparison.Ordinal)
                && motion.Name.Contains(key, StringComparison.OrdinalIgnoreCase)
            );
            if (clip != null)
                figure.Motions.Play(clip.Name, FigurePriority.Force, loops: false, fade).Forget();
            return clip != null;
        }
    }
}
