/*
 * Reads single whole numbers from the parameters of a script command, in the same Has and Get
 * pairs as the decimal methods. Get converts the text with ToInt and throws when the key is
 * missing, so Has comes first. The numbers are returned as they stand: whether an id or type
 * exists is for the caller to find out. A few keys are shared with the list or decimal methods,
 * and several method names differ slightly from the key they read, so check the key before adding
 * a pair.
 */
namespace Scenario.Scripts.Commands;

public static partial class ScenarioExtensions
{
    extension(CommandData command)
    {
        public bool HasPassChatType() => command.Has(PassChatType);

        public int GetPassChatType() => command.Parameters[PassChatType].ToInt();

        public bool HasAnim2DLayer() => command.Has(Anim2DLayer);

        public int GetAnim2DLayer() => command.Parameters[Anim2DLayer].ToInt();

        // The right, left and plain costume types are three keys without a fallback among them. A
        // command that wants the plain one as a default for a side has to code that itself.
        public bool HasRightCostumeType() => command.Has(RightCostumeType);

        public int GetRightCostumeType() => command.Parameters[RightCostumeType].ToInt();

        public bool HasLeftCostumeType() => command.Has(LeftCostumeType);

        public int GetLeftCostumeType() => command.Parameters[LeftCostumeType].ToInt();

        public bool HasCostumeType() => command.Has(CostumeType);

        public int GetCostumeType() => command.Parameters[CostumeType].ToInt();

        // Score is also read as a list by GetScores, and both Has methods make the same test. A
        // true answer therefore does not tell one score from several; the command must know which
        // form it expects.
        public bool HasScore() => command.Has(Score);

        public int GetScore() => command.Parameters[Score].ToInt();

        // SchoolId has a list form too, GetSchoolIds, behind the same test.
        public bool HasSchoolId() => command.Has(SchoolId);

        public int GetSchoolId() => command.Parameters[SchoolId].ToInt();

        public bool HasShakeType() => command.Has(ShakeType);

        public int GetShakeType() => command.Parameters[ShakeType].ToInt();

        public bool HasCutInViewType() => command.Has(CutInViewType);

        public int GetCutInViewType() => command.Parameters[CutInViewType].ToInt();

        // CutInType and CutInViewType are separate keys, so having one says nothing about the
        // other.
        public bool HasCutInType() => command.Has(CutInType);

        public int GetCutInType() => command.Parameters[CutInType].ToInt();

        public bool HasFontSize() => command.Has(FontSize);

        public int GetFontSize() => command.Parameters[FontSize].ToInt();

        public bool HasFaceID() => command.Has(FaceID);

        public int GetFaceID() => command.Parameters[FaceID].ToInt();

        // The audio start time is a whole number, unlike Time, Delay and the cut times, which are
        // read as floats.
        public bool HasAudioStartTime() => command.Has(AudioStartTime);

        public int GetAudioStartTime() => command.Parameters[AudioStartTime].ToInt();

        public bool HasEffectId() => command.Has(EffectId);

        public int GetEffectId() => command.Parameters[EffectId].ToInt();

        // The method says Prop, the key is PropsId.
        public bool HasPropId() => command.Has(PropsId);

        public int GetPropId() => command.Parameters[PropsId].ToInt();

        // Order is shared with GetOrderList, again with the same test for one number and for a
        // list.
        public bool HasOrder() => command.Has(Order);

        public int GetOrder() => command.Parameters[Order].ToInt();

        // The integer view of the key that GetRotation reads as a float. It asks for one part, so
        // it is meant to be false for the three numbers of GetRotation3.
        public bool HasRotationInt() => command.HasParts(Rotation, 1);

        public int GetRotationInt() => command.Parameters[Rotation].ToInt();

        public bool HasSize() => command.Has(Size);

        public int GetSize() => command.Parameters[Size].ToInt();

        // MotionId is not the key of GetCutMotionId, which reads CutMotionId.
        public bool HasMotionId() => command.Has(MotionId);

        public int GetMotionId() => command.Parameters[MotionId].ToInt();

        public bool HasTrigger() => command.Has(Trigger);

        public int GetTrigger() => command.Parameters[Trigger].ToInt();

        public bool HasPattern() => command.Has(Pattern);

        public int GetPattern() => command.Parameters[Pattern].ToInt();

        // From here to the end the keys start with Cut, while most of the method names leave that
        // out.
        public bool HasMainCharaId() => command.Has(CutMainCharaId);

        public int GetMainCharaId() => command.Parameters[CutMainCharaId].ToInt();

        public bool HasFriendCharaId() => command.Has(CutFriendCharaId);

        public int GetFriendCharaId() => command.Parameters[CutFriendCharaId].ToInt();

        public bool HasBlockCharaId() => command.Has(CutBlockCharaId);

        public int GetBlockCharaId() => command.Parameters[CutBlockCharaId].ToInt();

        // The constant is written with a small c in Assistchara, unlike its neighbors.
        public bool HasBlockAssistCharaId() => command.Has(CutBlockAssistcharaId);

        public int GetBlockAssistCharaId() => command.Parameters[CutBlockAssistcharaId].ToInt();

        public bool HasCutMotionId() => command.Has(CutMotionId);

        public int GetCutMotionId() => command.Parameters[CutMotionId].ToInt();

        public bool HasCaptainCharaId() => command.Has(CutCaptainCharaId);

        public int GetCaptainCharaId() => command.Parameters[CutCaptainCharaId].ToInt();

        public bool HasBallId() => command.Has(CutBallId);

        public int GetBallId() => command.Parameters[CutBallId].ToInt();
    }
}
