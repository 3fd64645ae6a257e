/*
 * Reads parameters that hold several values and returns them as arrays of vectors, numbers or
 * strings. Has asks just for the key, not for the number of entries, so a caller that needs a
 * certain length or arrays of equal length must check that itself. Get throws when the key is
 * missing.
 */
namespace Scenario.Scripts.Commands;

public static partial class ScenarioExtensions
{
    extension(CommandData command)
    {
        // Positions, Scales and Rotations are keys of their own, apart from the singular Position,
        // Scale and Rotation that hold one vector.
        public bool HasPositions() => command.Has(Positions);

        public Vector3[] GetPositions() => command.Parameters[Positions].ToVector3s();

        public bool HasScales() => command.Has(Scales);

        public Vector3[] GetScales() => command.Parameters[Scales].ToVector3s();

        public bool HasRotations() => command.Has(Rotations);

        public Vector3[] GetRotations() => command.Parameters[Rotations].ToVector3s();

        // The same key and test as HasScore; the getter makes the difference, one integer there
        // and an array here.
        public bool HasScores() => command.Has(Score);

        public int[] GetScores() => command.Parameters[Score].ToInts();

        public bool HasSchoolIds() => command.Has(SchoolId);

        public int[] GetSchoolIds() => command.Parameters[SchoolId].ToInts();

        public bool HasOrderList() => command.Has(Order);

        public int[] GetOrderList() => command.Parameters[Order].ToInts();

        // The constant is spelled BefoteScore, so a search for BeforeScore does not find it.
        public bool HasBeforeScores() => command.Has(BefoteScore);

        public int[] GetBeforeScores() => command.Parameters[BefoteScore].ToInts();

        public bool HasCspaceRuby() => command.Has(CspaceRuby);

        public float[] GetCspaceRuby() => command.Parameters[CspaceRuby].ToFloats();

        public bool HasKanjiSpace() => command.Has(KanjiSpace);

        public float[] GetKanjiSpace() => command.Parameters[KanjiSpace].ToFloats();

        public bool HasStartRubySpace() => command.Has(StartRubySpace);

        public float[] GetStartRubySpace() => command.Parameters[StartRubySpace].ToFloats();

        public bool HasPassChatStillSize() => command.Has(PassChatStillSize);

        public float[] GetPassChatStillSize() => command.Parameters[PassChatStillSize].ToFloats();

        public bool HasNames() => command.Has(Name);

        public string[] GetNames() => command.Parameters[Name].ToStrings();

        public bool HasIds() => command.Has(Ids);

        public string[] GetIds() => command.Parameters[Ids].ToStrings();

        // Id and Ids are different keys with different conversions: this one goes through
        // ToIdStrings, GetIds through ToStrings. They are not interchangeable.
        public bool HasIdList() => command.Has(Id);

        public string[] GetIdList() => command.Parameters[Id].ToIdStrings();
    }
}
