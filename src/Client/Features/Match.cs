namespace Client;

static partial class Scenes
{
    static Feature Match => new();
}
