namespace Art.Backgrounds;

/// <summary>The landmarks of the five schools, as seen from across the bay. Each shape stands on its origin.</summary>
static class Landmarks
{
    public const string Bridge =
        "M-150 -14H150M-110 -14Q0 -92 110 -14M-70 -14V-37M-35 -14V-49M0 -14V-53M35 -14V-49M70 -14V-37M-110 0V-14M110 0V-14";

    public static readonly (float X, string Shape, uint Color)[] All =
    [
        (-830, "M-8 0L-5 -46H-8V-50H-4V-58L0 -64L4 -58V-50H8V-46H5L8 0Z", 0xFFFFFF),
        (-400, "M-30 0V-20H-7V-48H-9L0 -66L9 -48H7V-20H30V0Z", 0xF0E4C8),
        (420, "M-30 0V-14H-18V-22A18 18 0 0 1 18 -22V-14H30V0Z", 0xE8DCF8),
        (760, "M-10 0V-12H-21L-9 -19V-25H-18L-8 -32V-38H-15L-1 -48V-64H1V-48L15 -38H8V-32L18 -25H9V-19L21 -12H10V0Z", 0xC04840),
    ];
}
