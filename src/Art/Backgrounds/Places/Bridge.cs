/*
 * Paints a bridge's footway from the horizon towards the viewer, so that nearer steel covers what
 * stands behind it. Paint sets the camera, then draws the bay and its chimneys, the deck with its
 * markings, and the frames one bay at a time, and finishes with the name sign, a banner and a
 * cone. Column and Chimney draw single parts on the Easel they are handed, and the constants keep
 * the frames in step.
 */
namespace Art.Backgrounds;

/// <summary>The footway of the iron bridge from which 鉄橋工業 takes its name.</summary>
static class Bridge
{
    const uint Steel = 0xEE7428;
    const double Span = 4.5;
    const double Top = 5.2;

    public static void Paint(Easel e)
    {
        e.Camera(-110, 540);
        e.Distance(() =>
        {
            e.Bay();
            foreach (double x in (double[])[-22, 9, 16])
                Chimney(e, (x, 0, 130));
            e.House((-26, 0, 110), 20, 2, 10, 0xB87860, 0x586068);
            e.House((4, 0, 110), 24, 3, 10, 0xC8C0B0, 0x586068);
        });
        e.Gulls(640, 300);
        e.Ground(-3.4, 3.8, 2.5, 110, 0xB0B0B4, 0x90949C);
        e.Level(
            (0, 0, 60),
            () =>
            {
                // Level's units are hundredths of a metre, with y running towards the viewer: 5750
                // from z = 60 ends at 60 - 57.5 = 2.5, the near edge given to Ground.
                e.Draw("M-230 0V5750M270 0V5750", 0xD8FFFFFF, 10);
                for (int y = 0; y < 5700; y += 450)
                {
                    e.Rect(14, y, 12, 220, 0xD8F8D050);
                    e.Rect(-340, y + 300, 720, 4, 0x50303040);
                }
            }
        );
        // Counts down from 4.4 + 49.5 = 53.9 to 4.4, which makes twelve bays, far ones first.
        for (double z = 4.4 + Span * 11; z > 4; z -= Span)
        {
            e.Shadow(-3.3, z, 0.3, Top, 0.3);
            foreach (double x in (double[])[-3.3, 3.5])
            {
                e.Rod((x + 0.15, 0.2, z), (x + 0.15, Top, z + Span), 0.17, Steel);
                e.Rod((x + 0.15, Top, z), (x + 0.15, 0.2, z + Span), 0.08, Steel);
                e.Box((x, Top, z), 0.3, 0.35, Span, Steel);
                e.Box((x, 0, z), 0.3, 0.25, Span, 0x9898A0);
                Column(e, x, z);
            }
            e.Grid((-3, Top - 0.4, z), (3.5, Top - 0.4, z), (0, 0.65, 0), 1, 1, 0.15, Steel);
            // Ten braces of 0.65 m fill the 6.5 m between the uprights. Even ones rise to the
            // right and odd ones fall, so their ends meet in a zigzag.
            for (int i = 0; i < 10; i++)
                e.Rod((-3 + i * 0.65, Top - 0.4 + i % 2 * 0.65, z), (-2.35 + i * 0.65, Top + 0.25 - i % 2 * 0.65, z), 0.06, Steel);
            foreach (double x in (double[])[-2.9, 3.4])
                e.Grid((x, 0.15, z - Span + 1), (x, 0.15, z + 1), (0, 0.95, 0), 18, 1, 0.028, 0x485460);
            if (z is > 8 and < 30)
                foreach (double x in (double[])[-2.5, 3])
                    e.Pendant((x, Top - 1.1, z), Top - 0.4, z < 10 ? 4.5 : 1.8);
        }
        e.Front(
            (0.25, Top + 0.2, 13.3),
            () =>
            {
                e.Rect(-110, 0, 220, 62, 0x33373D, 6);
                e.Write("環湾大橋", 0, 31, 42, 0xF8E8C0);
            }
        );
        e.Front((3.65, 3.6, 8.8), () => e.Banner(3, 0, 0, 80));
        e.Cone(2.7, 6);
    }

    public static void Column(Easel e, double x, double z)
    {
        e.Box((x, 0, z), 0.3, Top, 0.3, Steel);
        // Rivets go on the uprights at z = 13.4, 8.9 and 4.4. The 64 stand in two columns of 32,
        // the lowest at 8 + 31 * 16 = 504 of the 520 units of height.
        if (z < 15)
            e.Front(
                (x, Top, z),
                () =>
                {
                    e.Wash(8, 0, 14, Top * 100, 0x30601808, 0x50601808);
                    for (int i = 0; i < 64; i++)
                    {
                        e.Oval(4.4 + i % 2 * 22, 8.6 + i / 2 * 16, 1.7, 1.7, 0x8C3810);
                        e.Oval(4 + i % 2 * 22, 8 + i / 2 * 16, 1.2, 1.2, 0xFFB070);
                    }
                }
            );
    }

    public static void Chimney(Easel e, Spot foot)
    {
        // Six bands of 4 m make a stack 24 m high that narrows from 1.7 to 1.3, with pale bands on
        // even numbers.
        for (int band = 0; band < 6; band++)
            e.Rod(foot + (0, band * 4, 0), foot + (0, band * 4 + 4, 0), 1.7 - band * 0.08, band % 2 == 0 ? 0xF0F0F0u : 0xE06040);
    }
}
