using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The sound output. Without a sound device, SDL's dummy device keeps the music in time.</summary>
public sealed unsafe class SoundDevice : IAudioOut
{
    readonly float[] buffer = new float[2 * 2048];
    readonly GCHandle self;
    SDL_AudioStream* stream;
    AudioFill? fill;

    SoundDevice() => self = GCHandle.Alloc(this);

    /// <summary>Opens the system's device or the dummy device; null when both fail.</summary>
    public static SoundDevice? Open()
    {
        QuietSystemLibrary();
        var device = new SoundDevice();
        if (device.TryOpen())
            return device;
        // A machine may have a sound system and yet no device: that only shows when one is opened.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        if (device.TryOpen())
            return device;
        device.Dispose();
        return null;
    }

    /// <summary>Installs an empty error handler, because ALSA prints a page of errors on machines without a sound card.</summary>
    static void QuietSystemLibrary()
    {
        if (
            NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler)
        )
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&IgnoreComplaint);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void IgnoreComplaint() { }

    /// <summary>False for the dummy device.</summary>
    public bool IsReal => SDL_GetCurrentAudioDriver() != "dummy";

    bool TryOpen()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return false;
        var wanted = new SDL_AudioSpec
        {
            format = SDL_AudioFormat.SDL_AUDIO_F32LE,
            channels = 2,
            freq = Clip.Rate,
        };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted, &Feed, GCHandle.ToIntPtr(self));
        if (stream == null)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            return false;
        }
        SDL_AudioSpec real;
        int frames;
        // One buffer is playing while the next one is filled.
        if (SDL_GetAudioDeviceFormat(SDL_GetAudioStreamDevice(stream), &real, &frames) && real.freq > 0)
            Latency = 2.0 * frames / real.freq;
        return true;
    }

    public double Latency { get; private set; }

    public void Start(AudioFill fill)
    {
        this.fill = fill;
        SDL_ResumeAudioStreamDevice(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint user, SDL_AudioStream* stream, int wantedBytes, int totalBytes)
    {
        var device = (SoundDevice)GCHandle.FromIntPtr(user).Target!;
        const int frameBytes = 2 * sizeof(float);
        for (int frames = (wantedBytes + frameBytes - 1) / frameBytes; frames > 0; )
        {
            int count = Math.Min(frames, device.buffer.Length / 2);
            device.fill?.Invoke(device.buffer.AsSpan(0, 2 * count));
            fixed (float* sound = device.buffer)
                SDL_PutAudioStreamData(stream, (nint)sound, count * frameBytes);
            frames -= count;
        }
    }

    public void Dispose()
    {
        if (stream != null)
        {
            SDL_DestroyAudioStream(stream);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            stream = null;
        }
        if (self.IsAllocated)
            self.Free();
    }
}
